namespace Mirevale.Ui.Screens.Kit;

/// <summary>Darkens the writing of a tab while the light ground of the chosen one is seen.</summary>
public class TabLook : Component
{
    public UiGroup Chosen;
    public Label? Name;
    public Image? Icon;

    protected override void OnLateFrame()
    {
        Color color = Color.Mix(Paint.Cream, Paint.Ink, Chosen.Alpha);
        Name?.Color = color;
        Icon?.Color = color;
    }
}
