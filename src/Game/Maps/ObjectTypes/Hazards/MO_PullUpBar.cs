using Mirevale.LevelObjects.HandHolds;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Hazards;

public class MO_PullUpBar : MapObject
{
    public PullUpBar Bar;
    public (float Min, float Max) HeightLimits = (1.5f, 5);

    public PropertyFloat Height { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Bar.height = Height.Value;
        Bar.Refresh();
    }

    protected override void OnInit()
    {
        base.OnInit();
        Height = CreateProperty(new PropertyFloat("Height", 3.09f, HeightLimits));
    }
}
