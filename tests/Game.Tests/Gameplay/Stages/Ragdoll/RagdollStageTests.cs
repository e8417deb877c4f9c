using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Tests.Gameplay.Stages.Ragdoll;

public class RagdollStageTests
{
    [Fact]
    public void Players_always_fall_in_the_configured_pose()
    {
        using Play play = StageLevel.StartClimbingLevel();
        AssertFallsInPose(play);
        play.Wait(1);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.05);
        AssertFallsInPose(play);
    }

    static void AssertFallsInPose(Play play)
    {
        RagdollStageController stage = Scenes.First<RagdollStageController>()!;
        play.Wait(0.1);
        Assert.Equal((GameState.Gameplay, ""), (GameSystem.inst.State, StageLevel.CurrentStageName));
        Assert.InRange(Vector2.Distance(stage.Rig.Object.Position, StageLevel.Player.physicsController.physicsLimbs[0].t.Position), 0, 0.2f);
        Assert.All(StageLevel.Player.physicsController.physicsLimbs.Skip(1).Zip(stage.Pose.Pose.Angles.Skip(1)), static limb => Assert.Equal(limb.Second, limb.First.hj!.Angle, 8f));
    }
}
