using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Float : PropertyController<float, PropertyFloat>
{
    public TextField InputField;

    public override void Refresh() => InputField.SetQuietly(AreEqual ? Numbers.Write(First.Value) : Mixed);

    protected override void OnCreated() => InputField.Ended += text =>
    {
        if (Numbers.Read(text) is { } value)
            Edit(_ => value);
        else
            Refresh();
    };

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Float")]
    static SceneObject Build()
    {
        var row = new PropertyController_Float { InputField = Make.NumberField().Sized(width: 100, height: 40) };
        return Build(row, row.InputField);
    }
}
