using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Animation;

namespace Mirevale.Tests.Stick.Animation;

public class ClipTests
{
    static readonly Vector2 Ball = new(0.23f, -0.13f), Heel = new(-0.07f, -0.13f);

    [Fact]
    public void Clips_and_poses_stay_within_the_joint_limits()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = GetFigure();
        Animator animator = figure.animationController.anim;
        MotionLayer[] layers = animator.Motions!.Layers;
        for (int layer = 0; layer < layers.Length; layer++)
        {
            animator.SetWeight(layer, 1);
            foreach ((string name, MotionState state) in layers[layer].States)
                foreach (float value in state.Blend?.Clips.Select(key => key.At) ?? [0])
                {
                    if (state.Blend is { } blend)
                        animator.Set(blend.By, value);
                    animator.Set("LadderClimbSpeed", 1);
                    animator.Play(name, layer);
                    for (float lastProgress = -1; animator.GetStateName(layer) == name && animator.GetProgress(layer) > lastProgress; Loop.Frame(1 / 30f))
                    {
                        lastProgress = animator.GetProgress(layer);
                        AssertReachable(figure.activeAnimation.GetCurrentPose(), $"{name} {value} at {lastProgress}");
                    }
                }
        }
        Assert.All(Assets.All<SO_StickPose>("StickPoses"), static pose => AssertReachable(pose.Pose, pose.Name));
    }

    [Theory]
    [InlineData(0, SOrientation.right)]
    [InlineData(0, SOrientation.left)]
    [InlineData(0.5f, SOrientation.right)]
    [InlineData(1, SOrientation.right)]
    public void Feet_do_not_slide_while_running(float speedPercent, SOrientation orientation)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = GetFigure(orientation);
        SAController skeleton = figure.animationController;
        Scenes.First<FigureSandbox>()!.Run(speedPercent);
        Loop.Frame(60);
        foreach (string name in new[] { "rleg3", "lleg3" })
        {
            SceneObject foot = skeleton.GetLimb(name)!.GetTransform();
            float? firstX = null;
            int steps = 0;
            for (int i = 0; i < 120; i++, Loop.Frame(1))
            {
                Vector2 ball = ToWorld(foot, Ball, orientation), heel = ToWorld(foot, Heel, orientation);
                Assert.InRange(MathF.Min(ball.Y, heel.Y), -0.02f, 1);
                if (ball.Y > 0.03f)
                    firstX = null;
                else if (firstX is null)
                    (firstX, steps) = (ball.X, steps + 1);
                else
                    Assert.InRange(ball.X - firstX.Value, -0.03f, 0.03f);
            }
            Assert.InRange(steps, 3, 5);
        }
    }
    [Theory]
    [InlineData(90, 0, SOrientation.right, 88)]
    [InlineData(135, 0, SOrientation.right, 88)]
    [InlineData(45, 0, SOrientation.right, 46)]
    [InlineData(0, 0, SOrientation.right, 14)]
    [InlineData(-30, 0, SOrientation.right, 14)]
    [InlineData(30, 45, SOrientation.right, 9)]
    [InlineData(135, 0, SOrientation.left, 46)]
    public void Take_off_turns_smoothly_into_flight(float angle, float stageRotation, SOrientation orientation, float steepness)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = GetFigure(orientation);
        Loop.Frame(30);
        figure.PerformJump(new() { jumpAngle = angle, stageRotation = stageRotation, angleIsGlobal = stageRotation == 0 });
        Vector2[] previousPositions = GetPositions(figure);
        for (int i = 1; i <= 40; i++)
        {
            Loop.Frame(1);
            Assert.Equal(i < 24 ? SCState.animation : SCState.physics, figure.State.Value);
            if (i < 24)
                Assert.All(["rleg3", "lleg3"], foot => Assert.InRange(ToWorld(figure.GetLimb(foot).GetTransform(), Ball, orientation).Y, -0.03f, 1));
            if (i == 24)
            {
                Assert.All(figure.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, Geometry.Direction(angle) * 15), 0, 0.01f));
                Assert.Equal(90 - steepness, Geometry.NormalizeAngle(-SUtils.ToInt(orientation) * figure.physicsController.physicsLimbs[0].t.Angle), 1f);
            }
            Vector2[] positions = GetPositions(figure);
            Assert.All(positions.Zip(previousPositions), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            previousPositions = positions;
        }
    }

    static Vector2[] GetPositions(SController figure) => Array.ConvertAll(figure.GetVisibleLimbs().GetLimbs(), limb => limb.GetTransform().Position);

    static Vector2 ToWorld(SceneObject foot, Vector2 point, SOrientation orientation) => foot.ToWorld(point with { Y = SUtils.ToInt(orientation) * point.Y });

    static void AssertReachable(StickPose pose, string context)
    {
        for (int i = 1; i < SUtils.limbsCount; i++)
        {
            LimbAngleLimits limits = SUtils.leftLimbsAnglesLimits[i];
            Assert.True(pose.Angles[i] >= limits.min - 0.1f && pose.Angles[i] <= limits.max + 0.1f, $"{context}: {SUtils.limbsNames[i]} is bent by {pose.Angles[i]}.");
        }
    }

    static SController GetFigure(SOrientation orientation = SOrientation.right)
    {
        SController figure = Scenes.First<SController>()!;
        figure.SetOrientation(orientation);
        return figure;
    }
}
