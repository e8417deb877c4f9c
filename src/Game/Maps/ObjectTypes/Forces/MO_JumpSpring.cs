using Mirevale.LevelObjects.Movers;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Forces;

public class MO_JumpSpring : MapObject
{
    public JumpSpring JumpSpring;
    public float StartSpeed = 6, StartHeight = 3;
    public (float Min, float Max) SpeedLimits = (1, 15), HeightLimits = (0.5f, 5);

    public PropertyFloat Speed { get; private set; }   // speed of the plate, m/s
    public PropertyFloat Height { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (JumpSpring.springHeight, JumpSpring.springDuration) = (Height.Value, Height.Value / Speed.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Speed = CreateProperty(new PropertyFloat("Speed", StartSpeed, SpeedLimits));
        Height = CreateProperty(new PropertyFloat("Height", StartHeight, HeightLimits));
    }
}
