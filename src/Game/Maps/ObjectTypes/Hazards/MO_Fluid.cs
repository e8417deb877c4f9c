using Mirevale.LevelObjects.Fluids;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>Water whose colour and density the player can change.</summary>
public class MO_Fluid : MapObject
{
    public Water Fluid;
    public (float Min, float Max) DensityLimits = (0.01f, float.MaxValue);

    public PropertyFloat Density { get; private set; }   // kg/m³

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Fluid.density = Density.Value;
        Fluid.Tint = Color!.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        Density = CreateProperty(new PropertyFloat("Density", Fluid.density, DensityLimits));
    }
}
