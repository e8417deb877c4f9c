using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Bool : PropertyController<bool, PropertyBool>
{
    public Toggle Toggle;

    /// <summary>Shown if the selected objects' values differ.</summary>
    public Label MixedGroup;

    public override void Refresh()
    {
        Toggle.SetWithoutNotify(AreValuesEqual && First.Value);
        MixedGroup.Object.Active = !AreValuesEqual;
    }

    protected override void OnCreated() => Toggle.Changed += value => Edit(_ => value);

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Bool")]
    static SceneObject Build()
    {
        var row = new PropertyController_Bool { Toggle = UiKit.Toggle(40), MixedGroup = UiKit.Caption("Mixed") };
        return BuildRow(row, UiKit.Row(row.MixedGroup, row.Toggle));
    }
}
