using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Slowmotion;

namespace Mirevale.Gameplay.Stages.Run;

/// <summary>The arrow that shows where the figure will fly. It moves in real time. Angles in degrees.</summary>
public partial class RunStageController
{
    const float FadeTime = 0.2f, ArcAlpha = 0.03f;

    /// <summary>In real seconds.</summary>
    const float CountdownTime = 2.5f;
    const float LimitTolerance = 0.1f, ShakeTime = 0.1f, ShakeCooldown = 0.3f;

    /// <summary>Goes with the figure.</summary>
    public SceneObject ArrowRoot;
    public SceneObject Arrow;
    public SpriteVisual ArrowRend;

    /// <summary>Shows the range of angles that can be aimed at.</summary>
    public SpriteVisual ArcSprite;
    public SpriteRadialFill Arc;

    /// <summary>Around the figure: it runs out with the last moments before the end of the zone.</summary>
    public SpriteRadialFill Countdown;
    public Gradient CountdownGradient;

    /// <summary>The arrow flashes in it when it can't be turned any further.</summary>
    public Color ArrowLimitErrorColor;
    public float minJumpAngle, maxJumpAngle;
    public float defaultJumpAngle = 45;

    /// <summary>In degrees a real second.</summary>
    public float jumpAngleChangeSensitivity;

    /// <summary>The angle doesn't turn with the stage.</summary>
    public bool angleIsGlobal;

    bool _arrowIsActive;
    double _shakeArrowTimer;

    /// <summary>In real seconds, once time nearly stands still.</summary>
    float _timeToAim;

    public float JumpAngle { get; private set; }

    float BaseAngle => angleIsGlobal ? 0 : GetStageRotation();

    public void ActivateArrow(bool active)
    {
        _arrowIsActive = active;
        if (active)
            Arc.Set(-90 - minJumpAngle, Geometry.NormalizeAngle(maxJumpAngle - minJumpAngle) / 360, mirror: false);
        Fade(ArrowRend, active ? 1 : 0);
        Fade(ArcSprite, active ? ArcAlpha : 0);
        Countdown.Object.Active = active;
    }

    public void SetArrowLocation(Vector2 position, float rotation)
    {
        if (!_arrowIsActive)
            ActivateArrow(true);
        ArrowRoot.Position = position;
        Arrow.Angle = rotation;
    }

    /// <summary>A direction of 1 turns the arrow clockwise.</summary>
    void Aim(int direction)
    {
        if (direction != 0)
            TurnArrow(-direction * jumpAngleChangeSensitivity * Clock.RealDelta);
        SetArrowLocation(_trackTargets[0].Position, JumpAngle + BaseAngle);
        CameraFollow.inst!.AimDirection = Arrow.Right;
        DrawCountdown();
    }

    void DrawCountdown()
    {
        float distance = endFlag.LocalPosition.X - _trackTargets.Min(GetDistanceAlong);
        float remaining = distance / (Skeleton.RunSpeed * SlowmotionManager.AimTimeScale);
        if (SlowmotionManager.instance.state != SlowmotionState.duration)
            _timeToAim = remaining;
        remaining /= MathF.Min(_timeToAim, CountdownTime);
        Countdown.Set(180, remaining, mirror: true);
        Countdown.SpriteRend.Color = CountdownGradient.At(1 - remaining);
    }

    void TurnArrow(float angle)
    {
        JumpAngle = Math.Clamp(JumpAngle + angle, minJumpAngle, maxJumpAngle);
        if (Math.Min(JumpAngle - minJumpAngle, maxJumpAngle - JumpAngle) < LimitTolerance && Clock.RealNow > _shakeArrowTimer)
            FlashAtLimit();
    }

    void FlashAtLimit()
    {
        _shakeArrowTimer = Clock.RealNow + ShakeCooldown;
        Tween.Complete(ArrowRend.Object);
        Tween.Complete(ArrowRend);
        ArrowRend.Object.ShakeAngle(5, ShakeTime, vibrato: 50, randomness: 180).InRealTime();
        ArrowRend.Color = ArrowLimitErrorColor;
        ArrowRend.TweenColor(Color.White, ShakeTime).InRealTime();
        EffectsManager.VibrateShort();
    }

    static void Fade(SpriteVisual visual, float alpha)
    {
        Tween.Stop(visual);
        visual.TweenColor(Color.White.Faded(alpha), FadeTime).InRealTime();
    }
}
