namespace Mirevale.Stick.Built;

/// <summary>A ragdoll that copies another figure's pose. It's moved by physics alone, so it has to keep its own balance.</summary>
public class StickPhysicsController : BuiltFigure<StickPhysicsLimb>
{
    public float RotateForce, RotateDamper,   // for copying world angles
        HingeJointSpringForce, HingeJointDamper;   // for copying joint angles

    SOrientation _orientation = SOrientation.right;

    /// <summary>Turns the figure around by mirroring its limbs and their velocities. Letting the joints pull the limbs across would fling the figure into the air.</summary>
    public void ApplyOrientation(SOrientation orientation)
    {
        if (orientation == _orientation)
            return;
        _orientation = orientation;
        (float centerX, float velocityX) = (Limbs[0].Object.Position.X, Limbs[0].Rb.Velocity.X);
        (Vector2 Position, float Angle)[] oldPoses = [.. Limbs.Select(static limb => (limb.Object.Position, limb.Object.Angle))];
        foreach ((StickPhysicsLimb limb, (Vector2 position, float angle)) in Limbs.Zip(oldPoses))
        {
            (limb.Object.Position, limb.Object.Angle) = (position with { X = 2 * centerX - position.X }, 180 - angle);
            (limb.Rb.Velocity, limb.Rb.Spin) = (limb.Rb.Velocity with { X = 2 * velocityX - limb.Rb.Velocity.X }, -limb.Rb.Spin);
            limb.ApplyOrientation(orientation);
        }
    }

    /// <summary>Makes the limbs copy another figure's angles. World angles keep the figure upright, while joint angles let it fall.</summary>
    public void CopyAnglesFromRig(IStickRig rig, bool useWorldAngles, bool isMirrored)
    {
        foreach (StickPhysicsLimb limb in Limbs)
            if (rig.GetLimb(limb.Id) is { } sourceLimb)
            {
                if (useWorldAngles)
                    limb.MatchWorldAngle(sourceLimb, isMirrored, RotateForce, RotateDamper);
                else
                    limb.MatchJointAngle(sourceLimb, rig, isMirrored, HingeJointSpringForce, HingeJointDamper);
            }
    }

    protected override void InitializeLimb(StickPhysicsLimb limb) => limb.Init(GetLimb(limb.Description is { Connected: "", Parent: var parent } ? parent : limb.Description.Connected));
}
