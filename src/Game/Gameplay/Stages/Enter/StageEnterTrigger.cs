using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>A zone in front of a stage. When the torso of the player's ragdoll is inside, the figure gets up and enters the stage.</summary>
public abstract class StageEnterTrigger<TStage> : StageEntrance where TStage : StageController
{
    public TStage? targetStage;
    public ColliderTrigger trigger;

    /// <summary>The position of the figure's hip once it's standing.</summary>
    public SceneObject animationAnchorPoint;

    public bool isLerping => IsBusy;

    /// <summary>How long until the figure starts getting up, and how long that takes, in seconds (game time).</summary>
    protected abstract (float Delay, float Lerp) Timing { get; }

    public void InitializeTargetStage() => Enter(targetStage!);

    protected override void OnCreated()
    {
        base.OnCreated();
        trigger.OnVolumeStayEvent += OnVolumePlayerStay;
    }

    protected virtual bool CanTake(SController player) =>
        targetStage!.State.Value == StageState.None && targetStage.CanEnter && player is { State.Value: SCState.physics, IsMountedOnVehicle: false } && player.condition == SCondition.alive;

    protected override void PlayTransition(SController figure)
    {
        figure.animationController.animationObjectTransform.Position = animationAnchorPoint.Position;
        SPlayer.instance.stageHandler.BlendIntoClip("standing_idle", Timing.Lerp, InitializeTargetStage);
    }

    void OnVolumePlayerStay(Collider collider, ColliderTrigger _)
    {
        if (GameSystem.inst.CanTriggerMapStages && !IsBusy && targetStage.Exists() && IsTorso(collider) && CanTake(Player))
            MovePlayerAfter(Timing.Delay);
    }

    static bool IsTorso(Collider collider) =>
        collider.GetInParents<SPhysicsLimb>() is { limbName: "spine0" or "spine1" or "spine2" } limb && limb.GetInParents<SController>() == Player;
}
