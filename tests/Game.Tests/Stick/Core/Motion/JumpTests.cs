namespace Mirevale.Tests.Stick.Core.Motion;

public class JumpTests
{
    [Theory]
    [InlineData(SOrientation.right, 60, 15)]
    [InlineData(SOrientation.left, 120, -15)]
    public void Ragdoll_takes_over_after_the_take_off(SOrientation orientation, float angle, float stageRotation)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Scenes.First<SController>()!;
        figure.SetOrientation(orientation);
        play.Wait(0.5);
        figure.PerformJump(new() { jumpAngle = angle, stageRotation = stageRotation, jumpForceModifier = 0.8f });
        double start = Clock.Now;
        Vector2[] previous = GetPositions();
        while (figure.State.Value == SCState.animation)
        {
            play.Frames(1);
            Vector2[] positions = GetPositions();
            Assert.All(previous.Zip(positions), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            previous = positions;
        }
        Assert.InRange(Clock.Now - start, 0.35, 0.5);
        Assert.All(figure.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, Geometry.Direction(angle) * 12), 0, 1));
        for (int i = 0; i < 10; i++)
        {
            play.Frames(1);
            Vector2[] positions = GetPositions();
            Assert.All(previous.Zip(positions), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            previous = positions;
        }

        Vector2[] GetPositions() => [.. figure.GetVisibleLimbs().GetLimbs().Select(limb => limb.GetGraphics().Object.Position)];
    }

    [Fact]
    public void Take_off_rotates_with_the_stage()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Scenes.First<SController>()!;
        float[] onSlope = GetTakeOffPose(new() { jumpAngle = 30, stageRotation = 45 });
        Assert.Equal(GetTakeOffPose(new() { jumpAngle = 345, angleIsGlobal = true }), onSlope);
        Assert.NotEqual(GetTakeOffPose(new() { jumpAngle = 30, stageRotation = 45, angleIsGlobal = true }), onSlope);

        float[] GetTakeOffPose(JumpArgs jump)
        {
            figure.animationController.PlayStunt("standing_idle");
            play.Frames(1);
            figure.PerformJump(jump);
            play.Frames(20);
            return figure.activeAnimation.GetCurrentPose().Angles;
        }
    }

    [Fact]
    public void Ragdoll_can_copy_another_figures_pose()
    {
        using Play play = Play.Start("Test_Floor");
        Physics.Gravity = default;
        SController player = Figures.AddPlayer(5, 5), rig = Scenes.First<SController>()!;
        rig.SetOrientation(SOrientation.left);
        rig.animationController.PlayStunt("climb_ladder_0");
        play.Wait(0.3);
        player.CopyToRigAndRagdoll(rig);
        AssertSamePose(tolerance: 0.001f);
        rig.animationController.anim.Speed = 0;
        play.Wait(1);
        AssertSamePose(tolerance: 0.1f);

        void AssertSamePose(float tolerance) => Assert.All(rig.animationController.GetLimbs().Zip(player.physicsController.GetLimbs()),
            pair => Assert.InRange(Vector2.Distance(pair.First.GetTransform().Position, pair.Second.GetTransform().Position), 0, tolerance));
    }

    [Fact]
    public void Flight_is_smooth_in_slow_motion()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(0, 50);
        player.physicsController.AddVelocityToAllLimbs(new(10, 5));
        play.Wait(0.2);
        Clock.SlowMotionScale = 0.025f;
        var distances = new List<float>();
        for (Vector2 previous = GetChestPosition(); distances.Count < 240; previous = GetChestPosition())
        {
            play.Frames(1);
            distances.Add(Vector2.Distance(previous, GetChestPosition()));
        }
        float mean = distances.Average();
        Assert.All(distances, distance => Assert.InRange(distance, mean / 2, mean * 2));

        Vector2 GetChestPosition() => player.GetCurrentRootT().Position;
    }
}
