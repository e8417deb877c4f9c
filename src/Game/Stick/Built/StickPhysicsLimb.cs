using Mirevale.Stick.Built.Descriptions;
using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built;

/// <summary>A limb that falls, bumps and is held by its joint.</summary>
public class StickPhysicsLimb : BuiltLimb
{
    StickPhysicsLimb? _connected;

    /// <summary>What is seen and felt of it: mirrored along the bone when the figure faces left.</summary>
    SceneObject _mirroredRoot;

    public Body Rb { get; private set; }

    /// <summary>Turns it to an angle in the world.</summary>
    public AngleDrive Configurable { get; private set; }

    /// <summary>None on a limb that hangs from nothing.</summary>
    public HingeJoint? Hinge { get; private set; }

    /// <summary>From the limb that it is connected to, as built.</summary>
    public float AngleToConnected => Hinge?.ReferenceAngle ?? Description.DefaultRotation;

    public void Init(StickPhysicsLimb? connected)
    {
        _connected = connected;
        _mirroredRoot = Object.Add(new SceneObject("flesh", layer: Layers.Name(Object.Layer)));
        foreach (ColliderDescription collider in Description.Colliders)
            _mirroredRoot.Add(new Collider(collider.Shape));
        if (Description.DefaultCollider)
            _mirroredRoot.Add(new Collider(Shape.Capsule(Description.Thickness, Description.Length + 2 * Description.Thickness, new(Description.Length / 2, 0), 90)));
        SkinPartController.CreateParts(_mirroredRoot, Description);
        Object.Add(Rb = new Body { Mass = Description.Mass, ToleratesImpacts = true });
        Object.Add(Configurable = new AngleDrive());
        if (connected is not null)
            Object.Add(Hinge = new HingeJoint { OtherBody = connected.Rb, Anchor = default, OtherAnchor = Description.Anchor, ReferenceAngle = Geometry.NormalizeAngle(Object.Angle - connected.Object.Angle) });
        ApplyOrientation(SOrientation.right);
    }

    public void ApplyOrientation(SOrientation side)
    {
        bool isLeft = side == SOrientation.left;
        (_mirroredRoot.Flipped, _mirroredRoot.LocalAngle) = (isLeft, isLeft ? 180 : 0);
        if (Hinge is null || Description.Limits is not { X: var low, Y: var high })
            return;
        float mirroredLow = Geometry.NormalizeAngle(-high - 2 * AngleToConnected);
        Hinge.Limits = isLeft ? new(mirroredLow, mirroredLow + high - low) : new(low, high);
    }

    /// <summary>By force, to the angle that the other limb has in the world.</summary>
    public void MatchWorldAngle(IStickRigLimb source, bool mirror, float force, float damper)
    {
        Hinge?.Spring = null;
        Configurable.Target = mirror ? 180 - source.Root.Angle : source.Root.Angle;
        (Configurable.Stiffness, Configurable.Damper) = (force, damper);
    }

    /// <summary>Bends its joint as far as the other figure's limb is bent.</summary>
    public void MatchJointAngle(IStickRigLimb source, IStickRig rig, bool mirror, float force, float damper)
    {
        Configurable.Stiffness = 0;
        if (_connected is null || rig.GetLimb(_connected.Id) is not { } other)
            return;
        float angle = Geometry.NormalizeAngle(source.Root.Angle - other.Root.Angle);
        Hinge!.Spring = new(force, damper, Geometry.NormalizeAngle((mirror ? -angle : angle) - AngleToConnected));
    }
}
