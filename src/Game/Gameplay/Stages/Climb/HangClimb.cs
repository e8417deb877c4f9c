using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Gameplay.Stages.Climb;

/// <summary>A ledge or ladder the player can grab. After holding on for a moment, they climb onto a stage.</summary>
public abstract class HangClimb<TStage> : StageEntrance where TStage : StageController
{
    const float HoldTime = 1.5f;

    public GrabListener grabTrigger;
    public TStage? targetStage;

    protected GrabLimb Hand { get; private set; }

    protected virtual bool CanTake => !IsBusy && targetStage.Exists() && targetStage.State.Value == StageState.None;

    protected override void OnCreated()
    {
        base.OnCreated();
        grabTrigger.OnGrabEvent += OnGrabTrigger;
        grabTrigger.OnUngrabEvent += _ => StopWaiting();
    }

    void OnGrabTrigger(GrabLimb limb, Body connectionRb)
    {
        if (limb.limb.GetInParents<SController>() is not { IsPlayer: true } || !CanTake)
            return;
        Hand = limb;
        MovePlayerAfter(HoldTime);
    }
}
