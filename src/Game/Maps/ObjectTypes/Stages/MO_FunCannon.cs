using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A cannon the player starts in and can get back into.</summary>
public class MO_FunCannon : MapObject
{
    public CannonVehicle Cannon;

    public PropertyInt Shots { get; private set; }
    public PropertyFloat Force { get; private set; }   // launch speed, m/s

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Cannon.Set(Shots.Value, Force.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Shots = CreateProperty(new PropertyInt("Shots", 3, (0, int.MaxValue)));
        Force = CreateProperty(new PropertyFloat("Force", 20));
    }
}
