namespace Mirevale.Tests.Stick.Core.Ragdoll;

public class LimbTests
{
    [Theory]
    [InlineData(20, -0.7f, -0.6f, 1)]    // standing: straightened gently
    [InlineData(-30, 1, 1.1f, 1)]
    [InlineData(50, -50, 0.5f, 0.05f)]   // leaning: pulled up
    [InlineData(-50, 1.5f, 50, 0.05f)]
    [InlineData(61, 0.99f, 1, 0.05f)]    // falling: left alone
    public void Torso_is_kept_upright_until_it_leans_too_far(float angle, float minSpin, float maxSpin, float drag)
    {
        SPController ragdoll = CreateRagdoll(SOrientation.right);
        SPhysicsLimb chest = ragdoll.physicsLimbs[1];
        chest.hj!.Destroy();
        ragdoll.physicsLimbs[2].hj!.Destroy();
        chest.t.Angle = angle;
        chest.rb.Spin = 1;
        ragdoll.StabilizeStickman();
        Loop.Frame(Clock.Step);
        Assert.InRange(chest.rb.Spin, minSpin, maxSpin);
        Assert.Equal(drag, chest.rb.SpinDrag);
    }

    [Fact]
    public void Joint_limits_are_mirrored_when_facing_left()
    {
        SPController ragdoll = CreateRagdoll(SOrientation.left);
        HingeJoint shoulder = ragdoll.GetPhysicsLimb("rarm1")!.hj!, knee = ragdoll.GetPhysicsLimb("rleg2")!.hj!;
        Assert.Equal(new HingeLimits(-145, 179), shoulder.Limits);
        Assert.Equal(new HingeLimits(-5, 150), knee.Limits);
        foreach ((HingeJoint joint, float angle, float target) in new[] { (knee, 200f, 150f), (knee, -40, -5), (knee, 60, 60), (shoulder, -170, 179), (shoulder, -150, -145) })
        {
            ragdoll.SetLimbJointAngle(joint.Get<SPhysicsLimb>()!, angle);
            Assert.Equal(target, joint.Spring!.Value.Target, 0.01f);
        }
    }

    [Fact]
    public void Burnt_limbs_are_dark_until_they_heal()
    {
        SPController ragdoll = CreateRagdoll(SOrientation.right);
        SPhysicsLimb limb = ragdoll.physicsLimbs[0];
        limb.AddBurnDamagePercent(0.5f);
        Assert.Equal(new Color(0.55f, 0.55f, 0.55f), limb.limbSpriteRenderer.Color);
        ragdoll.InitializePhysics(ragdoll.initializationSettings);   // must not mistake the burnt colour for the limb's own
        limb.AddBurnDamagePercent(2);
        Assert.Equal((1, limb.burnedColor.Packed), (limb.burnDamage, limb.limbSpriteRenderer.Color.Packed));
        limb.SetBurnDamagePercent(-1);
        Assert.Equal((0, Color.White), (limb.burnDamage, limb.limbSpriteRenderer.Color));
    }

    [Theory]
    [InlineData("ground", true)]
    [InlineData("stickman-enemy", false)]
    public void Figure_is_only_grounded_on_ground(string layer, bool isGround)
    {
        SPController ragdoll = CreateRagdoll(SOrientation.right);
        Scenes.Active.Add(new SceneObject("floor", position: new(0, -2), layer: layer) { new Collider(Shape.Box(10, 1)) });
        Assert.False(ragdoll.isGrounded);
        for (int i = 0; i < 50; i++)
            Loop.Frame(Clock.Step);
        Assert.Equal(isGround, ragdoll.isGrounded);
        ragdoll.AddVelocityToAllLimbs(new(0, 10));
        for (int i = 0; i < 5; i++)
            Loop.Frame(Clock.Step);
        Assert.False(ragdoll.isGrounded);
    }

    static SPController CreateRagdoll(SOrientation orientation)
    {
        Loop.Begin();
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = orientation });
        return figure.physicsController;
    }
}
