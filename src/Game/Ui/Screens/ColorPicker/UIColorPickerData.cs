namespace Mirevale.Ui.Screens.ColorPicker;

public class UIColorPickerData : IContainerData
{
    public Color OldColor;
    public bool HasAlpha = true;

    /// <summary>Receives the colour when the picker closes, unless the player hasn't changed it.</summary>
    public Action<Color>? Callback;
}
