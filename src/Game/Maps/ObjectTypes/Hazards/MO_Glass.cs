using Mirevale.LevelObjects.Breaking;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>A pane of glass. Scaling only changes its height, because its thickness is a separate property.</summary>
public class MO_Glass : MapObject
{
    public NewGlass Glass;

    public PropertyFloat Thickness { get; private set; }
    public PropertyFloat Strength { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Glass.SetStrength(Strength.Value);
        Glass.Object.Scale = Glass.Object.Scale with { X = ClampScale(Thickness.Value) };
    }

    protected override void OnInit()
    {
        base.OnInit();
        Thickness = CreateProperty(new PropertyFloat("Thickness", 0.2f, (0.01f, float.MaxValue)));
        Strength = CreateProperty(new PropertyFloat("Strength", 1, PropertyLimits.GreaterThanZero));
    }
}
