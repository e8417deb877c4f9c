using Mirevale.LevelObjects.HandHolds;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Hazards;

public class MO_GrabRod : MapObject
{
    public Grab Grab;

    /// <summary>The rod. Its length is along its local Y axis, 1 m before scaling.</summary>
    public SceneObject RodRoot;
    public (float Min, float Max) LengthLimits = (1, 30);

    public PropertyFloat Length { get; private set; }
    public PropertyBool WaitForGrab { get; private set; }
    public PropertyBool WaitForPlayerTouch { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        RodRoot.Scale = new(1, Length.Value);
        (Grab.waitForGrab, Grab.waitForPlayerTouch) = (WaitForGrab.Value, WaitForPlayerTouch.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Length = CreateProperty(new PropertyFloat("Length", 8, LengthLimits));
        WaitForGrab = CreateProperty(new PropertyBool("WaitForGrab", true));
        WaitForPlayerTouch = CreateProperty(new PropertyBool("WaitForPlayerTouch", false));
    }
}
