namespace Mirevale.Ui.Screens.ColorPicker;

public class UIColorPickerData : IContainerData
{
    public Color OldColor;
    public bool HasAlpha = true;

    /// <summary>Receives the new colour when the picker closes. Not called if the player hasn't changed it.</summary>
    public Action<Color>? Callback;
}
