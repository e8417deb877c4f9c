namespace Mirevale.Tests.Stick.Core.Limbs;

public class RigTests
{
    [Theory]
    [InlineData(SOrientation.right)]
    [InlineData(SOrientation.left)]
    public void Both_bodies_take_any_pose_and_give_it_back(SOrientation orientation)
    {
        Loop.Begin();
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = orientation });
        for (int i = 0; i < 200; i++)
        {
            StickPose pose = AnyPose();
            float[] wanted = [.. pose.Angles.Select(angle => angle * SUtils.ToInt(orientation))];
            figure.animationController.animationObjectTransform.Angle = GameRandom.Between(-400, 400);

            figure.activeAnimation.SetPose(pose);
            AssertNear(wanted, figure.activeAnimation.GetCurrentPose().Angles);

            Transform2D[] before = Places(figure);
            SUtils.AlignPhysicsToAnimation(figure.physicsController, figure.animationController, figure.activeAnimation.pToAConvertions, resetVelocity: true);
            Assert.All(wanted.Skip(1).Zip(figure.physicsController.physicsLimbs.Skip(1)), pair => Assert.InRange(pair.Second.hj!.Angle, pair.First - 0.1f, pair.First + 0.1f));

            SUtils.AlignAnimationToPhysics(figure.physicsController, figure.animationController, figure.activeAnimation.pToAConvertions);
            Assert.All(before.Zip(Places(figure)), pair => Assert.InRange(Vector2.Distance(pair.First.Position, pair.Second.Position), 0, 0.001f));
            AssertNear(wanted, figure.activeAnimation.GetCurrentPose().Angles);
        }
    }

    static StickPose AnyPose()
    {
        var pose = new StickPose { Angles = [.. SUtils.leftLimbsAnglesLimits.Select(limits => GameRandom.Between(limits.min, limits.max))] };
        pose.Angles[0] = GameRandom.Between(-180, 180);
        return pose;
    }

    static Transform2D[] Places(SController figure) => [.. figure.animationController.animationLimbs.Select(limb => limb.t).Append(figure.animationController.Object).Select(o => new Transform2D(o.Position, o.Angle, false, default))];

    static void AssertNear(float[] wanted, float[] angles) =>
        Assert.All(wanted.Zip(angles), pair => Assert.InRange(MathF.Abs(Geometry.NormalizeAngle(pair.First - pair.Second)), 0, 0.1f));
}
