using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A round boulder that rumbles as it rolls and can chase the player.</summary>
public class Boulder : Component, IContactListener
{
    const float CatchDistance = 1.3f;   // metres between the centres of the boulder and the runner, at scale 1
    const float CameraMargin = 2.5f;   // metres kept in view to the left of the boulder, at scale 1
    const float ChaseAcceleration = 1.5f;   // m/s², on top of gravity
    const float MinRollingSpeed = 0.5f,   // m/s
        SleepDelay = 1;   // seconds from stopping to falling asleep
    const float RestartDelay = 0.5f;   // seconds before the player returns to the checkpoint, real time

    public Body Body;
    public SpeedSound RumbleSound;
    public SpriteVisual ClosedEyes;   // visible while the boulder is asleep

    /// <summary>The stage on which the boulder chases the player. The first touch knocks the runner over, and the next returns the player to the checkpoint unless they hang on a rope.</summary>
    public StageController? ChaseStage;

    /// <summary>Whether touching the boulder has no consequences for the player. Reset by the next chase.</summary>
    internal bool IsHarmless;

    int _layer;
    double _sleepTime;

    bool IsChasing => ChaseStage is { State.Value: StageState.AfterStart };

    bool IsAwake => Clock.Now < _sleepTime;

    public void ContactBegan(Contact contact)
    {
        if (!ChaseStage.Exists() || !IsAwake || IsHarmless || contact.Other.GetInParents<SController>() is not { IsPlayer: true } player)
            return;
        Object.Layer = Layers.GetNumber("splinter");   // this layer doesn't collide with figures, so the boulder can roll past until the next chase
        this.WaitRealtime(() =>
        {
            if (player.physicsController.isHanging)
                Object.Layer = _layer;   // players who hold on to a rope can follow the boulder
            else if (LevelController.instance.CurrentStage.Value == null)
                GameSystem.inst.ForgiveFall();
        }, RestartDelay);
    }

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        if (IsChasing || Body.Velocity.Length() > MinRollingSpeed)
            _sleepTime = Clock.Now + SleepDelay;
        ClosedEyes.Enabled = !IsAwake;
        if (IsAwake && ChaseStage.Exists())
            CameraFollow.inst!.PointOfInterest = Object.Position - new Vector2(CameraMargin * Object.Scale.X, 0);
    }

    protected override void OnFixedStep()
    {
        RumbleSound.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (IsChasing)
            ChasePlayer(ChaseStage!.Stick!);
    }

    void ChasePlayer(SController runner)
    {
        (Object.Layer, IsHarmless) = (_layer, false);
        Body.Velocity += ChaseAcceleration * Clock.Delta * ChaseStage!.Object.Right;
        if (Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < CatchDistance * Object.Scale.X)
            ChaseStage.ForceExitStage();
    }
}
