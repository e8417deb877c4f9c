namespace Mirevale.Stick.Built;

/// <summary>A figure of bodies and joints that takes on the pose of another one. Nobody moves it: it stands and runs on its own feet.</summary>
public class StickPhysicsController : BuiltFigure<StickPhysicsLimb>
{
    /// <summary>With which limbs turn in the world, and joints bend.</summary>
    public float RotateForce, RotateDamper, HingeJointSpringForce, HingeJointDamper;

    SOrientation _side = SOrientation.right;

    /// <summary>Mirrors him where he is, in the middle of his movement: limbs that were forced to the other side would fling him up.</summary>
    public void ApplyOrientation(SOrientation side)
    {
        if (side == _side)
            return;
        _side = side;
        (float middle, float speed) = (Limbs[0].Object.Position.X, Limbs[0].Rb.Velocity.X);
        (Vector2 Place, float Angle)[] before = [.. Limbs.Select(static limb => (limb.Object.Position, limb.Object.Angle))];
        foreach ((StickPhysicsLimb limb, (Vector2 place, float angle)) in Limbs.Zip(before))
        {
            (limb.Object.Position, limb.Object.Angle) = (place with { X = 2 * middle - place.X }, 180 - angle);
            (limb.Rb.Velocity, limb.Rb.Spin) = (limb.Rb.Velocity with { X = 2 * speed - limb.Rb.Velocity.X }, -limb.Rb.Spin);
            limb.ApplyOrientation(side);
        }
    }

    /// <summary>In the world's angles it holds itself upright; in those of its joints it can fall. Limbs that the other one lacks dangle.</summary>
    public void CopyAnglesFromRig(IStickRig rig, bool worldspace, bool mirror)
    {
        foreach (StickPhysicsLimb limb in Limbs)
            if (rig.GetLimb(limb.Id) is { } model)
            {
                if (worldspace)
                    limb.MatchWorldAngle(model, mirror, RotateForce, RotateDamper);
                else
                    limb.MatchJointAngle(model, rig, mirror, HingeJointSpringForce, HingeJointDamper);
            }
    }

    protected override void InitializeLimb(StickPhysicsLimb limb) => limb.Init(GetLimb(limb.Description is { Connected: "", Parent: var parent } ? parent : limb.Description.Connected));
}
