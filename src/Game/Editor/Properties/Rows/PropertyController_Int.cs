using System.Globalization;
using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

/// <summary>The row for integers. The plus and minus buttons change each object's value separately, so differences between them remain.</summary>
public class PropertyController_Int : PropertyController<int, PropertyInt>
{
    public MButton MinusButton, PlusButton;
    public TextField InputField;

    public override void Refresh() => SetFieldText(InputField, AreValuesEqual ? First.Value.ToString(CultureInfo.InvariantCulture) : null);

    protected override void OnCreated()
    {
        MinusButton.OnClickEvent += () => Edit(static model => Math.Min(model.Value, model.Value - 1));   // if the subtraction overflows, keep the old value
        PlusButton.OnClickEvent += () => Edit(static model => Math.Max(model.Value, model.Value + 1));
        InputField.EditingEnded += OnEdit;
    }

    void OnEdit(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int value))
            Edit(_ => value);
        else
            Refresh();
    }

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Int")]
    static SceneObject Build()
    {
        var row = new PropertyController_Int { MinusButton = UiKit.Stepper("−"), PlusButton = UiKit.Stepper("+"), InputField = UiKit.NumberField(64) };
        SceneObject control = UiKit.Row(row.MinusButton, row.InputField, row.PlusButton);
        control.Get<Row>()!.Spacing = 6;
        return BuildRow(row, control);
    }
}
