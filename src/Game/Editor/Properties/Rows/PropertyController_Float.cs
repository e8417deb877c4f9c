using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Float : PropertyController<float, PropertyFloat>
{
    public TextField InputField;

    public override void Refresh() => Show(InputField, AreEqual ? Numbers.Write(First.Value) : null);

    protected override void OnCreated() => InputField.Ended += text => Edit(model => Numbers.Read(text, model.Value));

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Float")]
    static SceneObject Build()
    {
        var row = new PropertyController_Float { InputField = Make.NumberField(96) };
        return Build(row, row.InputField);
    }
}
