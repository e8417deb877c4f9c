using Mirevale.Stick.Built.Descriptions;
using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built;

/// <summary>A ragdoll limb with a body, colliders and a joint.</summary>
public class StickPhysicsLimb : BuiltLimb
{
    StickPhysicsLimb? _connected;

    /// <summary>The parent of the limb's sprites and colliders. It's mirrored across the bone while the figure faces left.</summary>
    SceneObject _mirroredRoot;

    public Body Rb { get; private set; }

    /// <summary>Rotates the limb to a world angle.</summary>
    public AngleDrive Configurable { get; private set; }

    /// <summary>The joint to the connected limb, or null if the limb isn't connected to another.</summary>
    public HingeJoint? Hinge { get; private set; }

    /// <summary>The angle between the connected limb and this one in the default pose, in degrees.</summary>
    public float AngleToConnected => Hinge?.ReferenceAngle ?? Description.DefaultRotation;

    public void Init(StickPhysicsLimb? connectedLimb)
    {
        _connected = connectedLimb;
        _mirroredRoot = Object.Add(new SceneObject("visuals", layer: Layers.GetName(Object.Layer)));
        foreach (ColliderDescription collider in Description.Colliders)
            _mirroredRoot.Add(new Collider(collider.Shape));
        if (Description.DefaultCollider)
            _mirroredRoot.Add(new Collider(Shape.Capsule(Description.Thickness, Description.Length + 2 * Description.Thickness, new(Description.Length / 2, 0), 90)));
        SkinPartController.CreateParts(_mirroredRoot, Description);
        Object.Add(Rb = new Body { Mass = Description.Mass, ToleratesImpacts = true });
        Object.Add(Configurable = new AngleDrive());
        if (connectedLimb is not null)
            Object.Add(Hinge = new HingeJoint { OtherBody = connectedLimb.Rb, Anchor = default, OtherAnchor = Description.Anchor, ReferenceAngle = Geometry.NormalizeAngle(Object.Angle - connectedLimb.Object.Angle) });
        ApplyOrientation(SOrientation.right);
    }

    public void ApplyOrientation(SOrientation orientation)
    {
        bool isLeft = orientation == SOrientation.left;
        (_mirroredRoot.Flipped, _mirroredRoot.LocalAngle) = (isLeft, isLeft ? 180 : 0);
        if (Hinge is null || Description.Limits is not { X: var low, Y: var high })
            return;
        float mirroredLow = Geometry.NormalizeAngle(-high - 2 * AngleToConnected);
        Hinge.Limits = isLeft ? new(mirroredLow, mirroredLow + high - low) : new(low, high);
    }

    /// <summary>Turns the limb towards the world angle of `source`, the same limb of another figure.</summary>
    public void MatchWorldAngle(IStickRigLimb source, bool isMirrored, float force, float damper)
    {
        Hinge?.Spring = null;
        Configurable.Target = isMirrored ? 180 - source.Root.Angle : source.Root.Angle;
        (Configurable.Stiffness, Configurable.Damper) = (force, damper);
    }

    /// <summary>Bends the limb's joint towards the angle of the same joint in another figure, `rig`.</summary>
    public void MatchJointAngle(IStickRigLimb source, IStickRig rig, bool isMirrored, float force, float damper)
    {
        Configurable.Stiffness = 0;
        if (_connected is null || rig.GetLimb(_connected.Id) is not { } sourceParent)
            return;
        float angle = Geometry.NormalizeAngle(source.Root.Angle - sourceParent.Root.Angle);
        Hinge!.Spring = new(force, damper, Geometry.NormalizeAngle((isMirrored ? -angle : angle) - AngleToConnected));
    }
}
