using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Gameplay.Stages.Run;

/// <summary>The arrow that shows the direction of the jump. Turns in real time. Angles are in degrees.</summary>
public partial class RunStageController
{
    const float FadeTime = 0.2f, ArcAlpha = 0.03f;

    /// <summary>When the countdown starts, in seconds (real time) before the end of the jump zone.</summary>
    const float CountdownTime = 2.5f;
    const float LimitTolerance = 0.1f, ShakeTime = 0.1f, ShakeCooldown = 0.3f;

    public SceneObject ArrowRoot;   // follows the figure
    public SceneObject Arrow;
    public SpriteVisual ArrowRend;

    /// <summary>Shows the range of possible angles.</summary>
    public SpriteVisual ArcSprite;
    public SpriteRadialFill Arc;

    /// <summary>A ring around the figure that runs down during the last few seconds in the jump zone.</summary>
    public SpriteRadialFill Countdown;
    public Gradient CountdownGradient;

    /// <summary>The colour the arrow flashes in when it reaches a limit.</summary>
    public Color ArrowLimitErrorColor;
    public float minJumpAngle, maxJumpAngle;
    public float defaultJumpAngle = 45;
    public float jumpAngleChangeSensitivity;   // degrees per second, real time

    /// <summary>Whether angles are relative to the world rather than the stage.</summary>
    public bool angleIsGlobal;

    bool _arrowIsActive;
    double _shakeArrowTimer;

    /// <summary>How long the player has to aim, in seconds (real time). Measured once slow motion has fully kicked in.</summary>
    float _timeToAim;

    public float JumpAngle { get; private set; }

    /// <summary>The direction of the arrow in world space.</summary>
    public float AimAngle => JumpAngle + BaseAngle;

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

    /// <summary>Updates the aim. A direction of 1 turns the arrow clockwise.</summary>
    void Aim(int direction)
    {
        if (direction != 0)
            TurnArrow(-direction * jumpAngleChangeSensitivity * Clock.RealDelta);
        SetArrowLocation(_trackTargets[0].Position, AimAngle);
        CameraFollow.inst!.AimDirection = Arrow.Right;
        DrawCountdown();
    }

    void DrawCountdown()
    {
        float remaining = GetDistanceToEnd() / (Skeleton.RunSpeed * SlowmotionManager.AimTimeScale);
        if (SlowmotionManager.instance.state != SlowmotionState.duration)
            _timeToAim = remaining;
        remaining /= MathF.Min(_timeToAim, CountdownTime);
        Countdown.Set(180, remaining, mirror: true);
        Countdown.SpriteRend.Color = CountdownGradient.Evaluate(1 - remaining);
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
