namespace Mirevale.Tests.Stick.Core.Limbs;

public class PoseTests
{
    [Theory]
    [InlineData(SOrientation.right)]
    [InlineData(SOrientation.left)]
    public void Skeleton_and_ragdoll_can_take_any_pose(SOrientation orientation)
    {
        Loop.Begin();
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = orientation });
        for (int i = 0; i < 200; i++)
        {
            StickPose pose = CreateRandomPose();
            float[] expectedAngles = [.. pose.Angles.Select(angle => angle * SUtils.ToInt(orientation))];
            figure.animationController.animationObjectTransform.Angle = GameRandom.Between(-400, 400);

            figure.activeAnimation.SetPose(pose);
            AssertNear(expectedAngles, figure.activeAnimation.GetCurrentPose().Angles);

            Transform2D[] initialTransforms = GetTransforms(figure);
            SUtils.AlignPhysicsToAnimation(figure.physicsController, figure.animationController, figure.activeAnimation.pToAConvertions, resetVelocity: true);
            Assert.All(expectedAngles.Skip(1).Zip(figure.physicsController.physicsLimbs.Skip(1)), pair => Assert.InRange(pair.Second.hj!.Angle, pair.First - 0.1f, pair.First + 0.1f));

            SUtils.AlignAnimationToPhysics(figure.physicsController, figure.animationController, figure.activeAnimation.pToAConvertions);
            Assert.All(initialTransforms.Zip(GetTransforms(figure)), pair => Assert.InRange(Vector2.Distance(pair.First.Position, pair.Second.Position), 0, 0.001f));
            AssertNear(expectedAngles, figure.activeAnimation.GetCurrentPose().Angles);
        }
    }

    static StickPose CreateRandomPose()
    {
        var pose = new StickPose { Angles = [.. SUtils.leftLimbsAnglesLimits.Select(limits => GameRandom.Between(limits.min, limits.max))] };
        pose.Angles[0] = GameRandom.Between(-180, 180);
        return pose;
    }

    static Transform2D[] GetTransforms(SController figure) => [.. figure.animationController.animationLimbs.Select(limb => limb.t).Append(figure.animationController.Object).Select(o => new Transform2D(o.Position, o.Angle, false, default))];

    static void AssertNear(float[] expectedAngles, float[] angles) =>
        Assert.All(expectedAngles.Zip(angles), pair => Assert.InRange(MathF.Abs(Geometry.NormalizeAngle(pair.First - pair.Second)), 0, 0.1f));
}
