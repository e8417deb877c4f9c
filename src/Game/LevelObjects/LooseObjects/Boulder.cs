using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component, IContactListener
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float CatchDistance = 1.3f;

    /// <summary>Of its radius: from its middle to the edge of the picture.</summary>
    const float CameraMargin = 2.5f;

    /// <summary>How much faster than by its weight alone it rolls after him, in metres a second each second.</summary>
    const float ChaseAcceleration = 1.5f;

    /// <summary>In metres a second, and for how many seconds of the game: then it falls asleep again.</summary>
    const float MinRollingSpeed = 0.5f, SleepDelay = 1;

    /// <summary>In real seconds: whoever it rolls over sees how flat he is.</summary>
    const float RestartDelay = 0.5f;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Its lids, until it is let go.</summary>
    public SpriteVisual ClosedEyes;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him. From then on it takes him back to the start if it rolls over him.</summary>
    public StageController? Chased;

    /// <summary>Whoever touches it may stay, until it hunts him again.</summary>
    internal bool IsHarmless;

    int _layer;
    double _sleepTime;

    bool IsChasing => Chased is { State.Value: StageState.AfterStart };

    bool IsAwake => Clock.Now < _sleepTime;

    public void ContactBegan(Contact contact)
    {
        if (!Chased.Exists() || !IsAwake || IsHarmless || contact.Other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        Object.Layer = Layers.Number("splinter");   // rolls past him, until it hunts him again
        GameSystem.inst.ForgiveFall(After.RealSeconds(RestartDelay));
    }

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        if (IsChasing || Body.Velocity.Length() > MinRollingSpeed)
            _sleepTime = Clock.Now + SleepDelay;
        ClosedEyes.Enabled = !IsAwake;
        if (IsAwake && Chased.Exists())
            CameraFollow.inst!.PointOfInterest = Object.Position - new Vector2(CameraMargin * Object.Scale.X, 0);
    }

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (IsChasing)
            ChasePlayer(Chased!.Stick!);
    }

    void ChasePlayer(SController runner)
    {
        (Object.Layer, IsHarmless) = (_layer, false);
        Body.Velocity += ChaseAcceleration * Clock.Delta * Chased!.Object.Right;
        if (Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < CatchDistance * Object.Scale.X)
            Chased.ForceExitStage();
    }
}
