using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Tests.Gameplay.Stages.Ragdoll;

public class RagdollStageTests
{
    [Fact]
    public void The_player_falls_as_he_is_posed_each_time()
    {
        using Play play = StagePlay.StartClimb();
        AssertFalls(play);
        play.Wait(1);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.05);
        AssertFalls(play);
    }

    static void AssertFalls(Play play)
    {
        RagdollStageController stage = Scenes.First<RagdollStageController>()!;
        play.Wait(0.1);
        Assert.Equal((GameState.Gameplay, ""), (GameSystem.inst.State, StagePlay.Stage));
        Assert.InRange(Vector2.Distance(stage.Rig.Object.Position, StagePlay.Player.physicsController.physicsLimbs[0].t.Position), 0, 0.2f);
        Assert.All(StagePlay.Player.physicsController.physicsLimbs.Skip(1).Zip(stage.Pose.Pose.Angles.Skip(1)), static limb => Assert.Equal(limb.Second, limb.First.hj!.Angle, 8f));
    }
}
