using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Float : PropertyController<float, PropertyFloat>
{
    public TextField InputField;

    public override void Refresh() => SetFieldText(InputField, AreValuesEqual ? NumberText.Format(First.Value) : null);

    protected override void OnCreated() => InputField.EditingEnded += text => Edit(model => NumberText.Parse(text, model.Value));

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Float")]
    static SceneObject Build()
    {
        var row = new PropertyController_Float { InputField = UiKit.NumberField(96) };
        return BuildRow(row, row.InputField);
    }
}
