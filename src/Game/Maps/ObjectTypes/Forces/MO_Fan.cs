using Mirevale.LevelObjects.Machines;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Forces;

public class MO_Fan : MapObject
{
    public Fan Fan;
    public (float Min, float Max) WindForceLimits = (100, 500), MaxVelocityLimits = (5, 25);

    public PropertyFloat Acceleration { get; private set; }
    public PropertyFloat MaxVelocity { get; private set; }   // wind speed, m/s

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (Fan.force, Fan.maxVelocity) = (Acceleration.Value, MaxVelocity.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Acceleration = CreateProperty(new PropertyFloat("Acceleration", 500, WindForceLimits));
        MaxVelocity = CreateProperty(new PropertyFloat("MaxVelocity", 5, MaxVelocityLimits));
    }
}
