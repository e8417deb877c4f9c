using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component, IContactListener
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    /// <summary>Of its radius: from its middle to the edge of the picture.</summary>
    const float Margin = 2.5f;

    /// <summary>How much faster than by its weight alone it rolls after him, in metres a second each second.</summary>
    const float Zeal = 1.5f;

    /// <summary>In metres a second, and for how many seconds of the game: then it falls asleep again.</summary>
    const float Slow = 0.5f, Drowsiness = 1;

    /// <summary>In real seconds: whoever it rolls over sees how flat he is.</summary>
    const float LastLook = 0.5f;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Its lids, until it is let go.</summary>
    public SpriteVisual Asleep;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him. From then on it takes him back to the start if it rolls over him.</summary>
    public StageController? Chased;

    /// <summary>Whoever touches it may stay, until it hunts him again.</summary>
    internal bool IsTame;

    int _layer;
    double _sleepsFrom;

    bool IsHunting => Chased is { State.Value: StageState.AfterStart };

    bool IsAwake => Clock.Now < _sleepsFrom;

    public void ContactBegan(Contact contact)
    {
        if (!Chased.Exists() || !IsAwake || IsTame || contact.Other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        Object.Layer = Layers.Number("splinter");   // rolls past him, until it hunts him again
        GameSystem.inst.ForgiveFall(After.RealSeconds(LastLook));
    }

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        if (IsHunting || Body.Velocity.Length() > Slow)
            _sleepsFrom = Clock.Now + Drowsiness;
        Asleep.Enabled = !IsAwake;
        if (IsAwake && Chased.Exists())
            CameraFollow.inst!.PointOfInterest = Object.Position - new Vector2(Margin * Object.Scale.X, 0);
    }

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (IsHunting)
            Hunt(Chased!.Stick!);
    }

    void Hunt(SController runner)
    {
        (Object.Layer, IsTame) = (_layer, false);
        Body.Velocity += Zeal * Clock.Delta * Chased!.Object.Right;
        if (Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < Reach * Object.Scale.X)
            Chased.ForceExitStage();
    }
}
