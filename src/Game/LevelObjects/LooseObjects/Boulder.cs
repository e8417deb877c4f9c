using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A stone ball that rumbles as it rolls and can chase the player.</summary>
public class Boulder : Component, IContactListener
{
    const float CatchDistance = 1.3f;   // metres between its centre and the runner's, at scale 1
    const float CameraMargin = 2.5f;   // metres to its left that stay in view, at scale 1
    const float ChaseAcceleration = 1.5f;   // m/s², on top of gravity
    const float MinRollingSpeed = 0.5f,   // m/s
        SleepDelay = 1;   // seconds at a lower speed before it falls asleep
    const float RestartDelay = 0.5f;   // seconds to show the flattened figure, real time

    public Body Body;
    public SpeedSound Rumble;
    public SpriteVisual ClosedEyes;   // shown while it sleeps

    /// <summary>When the player runs from this stage, the boulder chases them and knocks the figure over. If it then rolls over the figure, the player returns to the checkpoint.</summary>
    public StageController? ChasedStage;

    /// <summary>Whether the player can touch the boulder without returning to the checkpoint. The next chase resets this.</summary>
    internal bool IsHarmless;

    int _layer;
    double _sleepTime;

    bool IsChasing => ChasedStage is { State.Value: StageState.AfterStart };

    bool IsAwake => Clock.Now < _sleepTime;

    public void ContactBegan(Contact contact)
    {
        if (!ChasedStage.Exists() || !IsAwake || IsHarmless || contact.Other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        Object.Layer = Layers.Number("splinter");   // rolls past the figure until the next chase
        GameSystem.inst.ForgiveFall(After.RealSeconds(RestartDelay));
    }

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        if (IsChasing || Body.Velocity.Length() > MinRollingSpeed)
            _sleepTime = Clock.Now + SleepDelay;
        ClosedEyes.Enabled = !IsAwake;
        if (IsAwake && ChasedStage.Exists())
            CameraFollow.inst!.PointOfInterest = Object.Position - new Vector2(CameraMargin * Object.Scale.X, 0);
    }

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (IsChasing)
            ChasePlayer(ChasedStage!.Stick!);
    }

    void ChasePlayer(SController runner)
    {
        (Object.Layer, IsHarmless) = (_layer, false);
        Body.Velocity += ChaseAcceleration * Clock.Delta * ChasedStage!.Object.Right;
        if (Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < CatchDistance * Object.Scale.X)
            ChasedStage.ForceExitStage();
    }
}
