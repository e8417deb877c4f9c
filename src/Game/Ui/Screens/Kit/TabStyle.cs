namespace Mirevale.Ui.Screens.Kit;

/// <summary>Gives the writing of a tab another colour while the ground of the chosen one is seen.</summary>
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

    /// <summary>Icons are drawn in cream already.</summary>
    static Color Tint(Color text) => text == Palette.Cream ? Color.White : text;
}
