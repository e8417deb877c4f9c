namespace Mirevale.Tests.Stick.Core.Motion;

public class JumpTests
{
    [Theory]
    [InlineData(SOrientation.right, 60, 15)]
    [InlineData(SOrientation.left, 120, -15)]
    public void The_ragdoll_takes_over_at_the_end_of_the_take_off(SOrientation orientation, float angle, float stageRotation)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Scenes.First<SController>()!;
        figure.SetOrientation(orientation);
        play.Wait(0.5);
        figure.PerformJump(new() { jumpAngle = angle, stageRotation = stageRotation, jumpForceModifier = 0.8f });
        double start = Clock.Now;
        Vector2[] before = Places();
        while (figure.State.Value == SCState.animation)
        {
            play.Frames(1);
            Vector2[] now = Places();
            Assert.All(before.Zip(now), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            before = now;
        }
        Assert.InRange(Clock.Now - start, 0.35, 0.5);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, Geometry.Direction(angle) * 12), 0, 1));
        for (int i = 0; i < 10; i++)
        {
            play.Frames(1);
            Vector2[] now = Places();
            Assert.All(before.Zip(now), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            before = now;
        }

        Vector2[] Places() => [.. figure.GetVisibleLimbs().GetLimbs().Select(limb => limb.GetGraphics().Object.Position)];
    }

    [Fact]
    public void The_take_off_turns_with_the_stage()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Scenes.First<SController>()!;
        float[] onSlope = PoseOf(new() { jumpAngle = 30, stageRotation = 45 });
        Assert.Equal(PoseOf(new() { jumpAngle = 345, angleIsGlobal = true }), onSlope);
        Assert.NotEqual(PoseOf(new() { jumpAngle = 30, stageRotation = 45, angleIsGlobal = true }), onSlope);

        float[] PoseOf(JumpArgs jump)
        {
            figure.animationController.PlayStunt("standing_idle");
            play.Frames(1);
            figure.PerformJump(jump);
            play.Frames(20);
            return figure.activeAnimation.GetCurrentPose().Angles;
        }
    }

    [Fact]
    public void It_falls_out_of_the_pose_of_another()
    {
        using Play play = Play.Start("Test_Floor");
        Physics.Gravity = default;
        SController player = Figures.AddPlayer(5, 5), rig = Scenes.First<SController>()!;
        rig.SetOrientation(SOrientation.left);
        rig.animationController.PlayStunt("climb_ladder_0");
        play.Wait(0.3);
        player.CopyToRigAndRagdoll(rig);
        AssertSamePose(off: 0.001f);
        rig.animationController.anim.Speed = 0;
        play.Wait(1);
        AssertSamePose(off: 0.1f);

        void AssertSamePose(float off) => Assert.All(rig.animationController.GetLimbs().Zip(player.physicsController.GetLimbs()),
            pair => Assert.InRange(Vector2.Distance(pair.First.GetTransform().Position, pair.Second.GetTransform().Position), 0, off));
    }

    [Fact]
    public void In_slow_motion_it_glides()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(0, 50);
        player.physicsController.AddVelocityToAllLimbs(new(10, 5));
        play.Wait(0.2);
        Clock.SlowMotionScale = 0.025f;
        var ways = new List<float>();
        for (Vector2 before = Chest(); ways.Count < 240; before = Chest())
        {
            play.Frames(1);
            ways.Add(Vector2.Distance(before, Chest()));
        }
        float mean = ways.Average();
        Assert.All(ways, way => Assert.InRange(way, mean / 2, mean * 2));

        Vector2 Chest() => player.GetCurrentRootT().Position;
    }
}
