namespace Mirevale.Ui.Screens.ColorPicker;

public class UIColorPickerData : IContainerData
{
    public Color OldColor;

    /// <summary>Gets the chosen colour once, when the picker closes.</summary>
    public Action<Color>? Callback;
}
