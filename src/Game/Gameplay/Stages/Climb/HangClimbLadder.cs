using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.Gameplay.Stages.Climb;

public class HangClimbLadder : HangClimb<LadderStageController>
{
    const float BlendTime = 0.5f;
    const int HandHeight = 2;   // how far the hands are above the hip, in units of the ladder

    protected override bool CanTake => base.CanTake && GameSystem.inst.CanTriggerMapStages;

    /// <summary>Moves the figure to where it grabbed the ladder, because the stage puts it at the bottom.</summary>
    protected override void PlayTransition(SController figure)
    {
        LadderStageController ladder = targetStage!;
        Vector2 handPosition = Hand.connectionHJ!.Object.ToWorld(Hand.connectionHJ.Anchor);
        int grabbedUnit = Enumerable.Range(0, ladder.ladderLength).MinBy(id => Vector2.DistanceSquared(ladder.GetLadderCollider(id), handPosition));
        Enter(ladder);
        ladder.canClimb = false;
        ladder.SetLadderClimbProgress(Math.Max(grabbedUnit - HandHeight, 0) / (float)ladder.ladderLength);
        SPlayer.instance.stageHandler.BlendIntoClip("climb_ladder_0", BlendTime, () => ladder.canClimb = true, ladder.ClimbPhase);
    }
}
