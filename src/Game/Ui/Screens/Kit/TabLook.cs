namespace Mirevale.Ui.Screens.Kit;

/// <summary>Gives the writing of a tab another colour while the ground of the chosen one is seen.</summary>
public class TabLook : Component
{
    public UiGroup Chosen;
    public Label? Name;
    public Image? Icon;
    public Color Usual = Paint.Cream, OnChosen = Paint.Ink;

    protected override void OnLateFrame()
    {
        Name?.Color = Color.Lerp(Usual, OnChosen, Chosen.Alpha);
        Icon?.Color = Color.Lerp(Tint(Usual), Tint(OnChosen), Chosen.Alpha);
    }

    /// <summary>Icons are drawn in cream already.</summary>
    static Color Tint(Color text) => text == Paint.Cream ? Color.White : text;
}
