using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_String : PropertyController<string, PropertyString>
{
    public TextField InputField;

    public override void Refresh() => SetFieldText(InputField, AreValuesEqual ? First.Value : null);

    protected override void OnCreated() => InputField.EditingEnded += text =>
    {
        if (AreValuesEqual || text != "")
            Edit(_ => text);
    };

    [Template("Prefabs/UI/MapEditor/PropertyControllers/String")]
    static SceneObject Build()
    {
        var row = new PropertyController_String { InputField = UiKit.TextField().Sized(width: float.NaN, height: 40) };
        return BuildRow(row, row.InputField, isWide: true);
    }
}
