using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Stick.Core;

namespace Mirevale.Gameplay.Stages.Climb;

public class HangClimbLadder : HangClimb<LadderStageController>
{
    const float ReachTime = 0.5f;

    /// <summary>The hands are above the hip by so many units of the ladder.</summary>
    const int Reach = 2;

    protected override bool CanTake => base.CanTake && GameSystem.inst.CanTriggerMapStages;

    /// <summary>The stage places the figure at its foot, from where it is moved up to where it caught the ladder.</summary>
    protected override void PlayTransition(SController figure)
    {
        int caught = NearestUnit(Hand.connectionHJ!.Object.ToWorld(Hand.connectionHJ.Anchor));
        Enter(targetStage);
        targetStage.canClimb = false;
        targetStage.SetLadderClimbProgress(Math.Max(caught - Reach, 0) / (float)targetStage.ladderLength);
        SPlayer.instance.stageHandler.LeadInto("climb_ladder_0", ReachTime, () => targetStage.canClimb = true, targetStage.ClimbPhase);
    }

    int NearestUnit(Vector2 point) =>
        Enumerable.Range(0, targetStage.ladderLength).MinBy(id => Vector2.DistanceSquared(targetStage.GetLadderCollider(id), point));
}
