using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Forces;

/// <summary>A zone that pushes everything in it.</summary>
public class MO_ForceArea : MapObject, ITriggerListener
{
    /// <summary>Shows the direction of the push in the editor.</summary>
    public SceneObject Arrow;
    public (float Min, float Max) ForceLimits = (0, 1000), MaxVelocityLimits = (0, 100);

    /// <summary>The direction of the push, in degrees. 0 always points right, even if the zone is rotated.</summary>
    public PropertyFloat Angle { get; private set; }
    public PropertyFloat Force { get; private set; }

    /// <summary>The speed up to which objects are pushed, in m/s in the direction of the push.</summary>
    public PropertyFloat MaxVelocity { get; private set; }

    public void TriggerStays(Collider own, Collider other)
    {
        Vector2 direction = Geometry.Direction(Angle.Value);
        if (!IsEditorMode && other.Body is { } body && Vector2.Dot(body.Velocity, direction) <= MaxVelocity.Value)
            body.AddForce(direction * Force.Value);
    }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Arrow.LocalAngle = Angle.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        Angle = CreateProperty(new PropertyFloat("Angle", 0));
        Angle.SetCustomValidator(Utils.ClampAngle360);
        Force = CreateProperty(new PropertyFloat("Force", 5, ForceLimits));
        MaxVelocity = CreateProperty(new PropertyFloat("MaxVelocity", 25, MaxVelocityLimits));
    }

    protected override void OnEnableSelection(bool enable) => Arrow.Active = enable;
}
