namespace Mirevale.Ui.Screens.Kit;

/// <summary>Fades a tab's text and icon to another colour when it is selected.</summary>
public class TabStyle : Component
{
    public UiGroup SelectedGroup;
    public Label? Name;
    public Image? Icon;
    public Color NormalColor = Palette.Cream, SelectedColor = Palette.Ink;

    protected override void OnLateFrame()
    {
        Name?.Color = Color.Lerp(NormalColor, SelectedColor, SelectedGroup.Alpha);
        Icon?.Color = Color.Lerp(Tint(NormalColor), Tint(SelectedColor), SelectedGroup.Alpha);
    }

    /// <summary>Returns the icon tint for a text colour. Icons are drawn in cream, so they need no tint next to cream text.</summary>
    static Color Tint(Color text) => text == Palette.Cream ? Color.White : text;
}
