namespace Mirevale.Ui.Screens.ColorPicker;

public class UIColorPickerData : IContainerData
{
    public Color OldColor;

    /// <summary>The player may choose how much shines through.</summary>
    public bool HasAlpha = true;

    /// <summary>Gets the chosen colour once, when the picker closes.</summary>
    public Action<Color>? Callback;
}
