using Mirevale.Maps.Properties;
using Mirevale.Ui.Screens.ColorPicker;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Color : PropertyController<Color, PropertyColor>
{
    public MButton Button;
    public Label MixedGroup;

    public override void Refresh()
    {
        Button.SetBackgroundColor(AreValuesEqual ? First.Value with { A = 1 } : Palette.DarkGrey);
        MixedGroup.Object.Active = !AreValuesEqual;
    }

    protected override void OnCreated() => Button.OnClickEvent += () =>
        ScreenManager.inst.Create(new UIColorPickerData { OldColor = First.Value, HasAlpha = First.HsvaFlags.HasFlag(HSVA.A), Callback = color => Edit(_ => color) });

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Color")]
    static SceneObject Build()
    {
        var row = new PropertyController_Color { Button = UiKit.Button().Sized(width: 74, height: 40), MixedGroup = UiKit.Caption("Mixed") };
        return BuildRow(row, UiKit.Row(row.MixedGroup, row.Button));
    }
}
