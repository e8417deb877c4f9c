namespace Mirevale.Ui.Screens.Kit;

/// <summary>Darkens the writing of a tab while the light ground of the chosen one is seen.</summary>
public class TabLook : Component
{
    public UiGroup Chosen;
    public Label? Name;
    public Image? Icon;

    protected override void OnLateFrame()
    {
        Name?.Color = Color.Mix(Paint.Cream, Paint.Ink, Chosen.Alpha);
        Icon?.Color = Color.Mix(Color.White, Paint.Ink, Chosen.Alpha);
    }
}
