using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>The place before a stage: when the torso of the player's free figure is there, the figure gets up and goes on.</summary>
public abstract class StageEnterTrigger<TStage> : StageEntrance where TStage : StageController
{
    public TStage? targetStage;
    public ColliderTrigger trigger;

    /// <summary>Where the figure's hip is when it stands.</summary>
    public SceneObject animationAnchorPoint;

    public bool isLerping => IsBusy;

    /// <summary>In game seconds: until the figure gets up, and how long that takes.</summary>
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
            TakePlayerAfter(Timing.Delay);
    }

    static bool IsTorso(Collider collider) =>
        collider.GetInParents<SPhysicsLimb>() is { limbName: "spine0" or "spine1" or "spine2" } limb && limb.GetInParents<SController>() == Player;
}
