namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Shows by how clearly something is seen whether it is the chosen one of its row.</summary>
public class SelectableButton : SelectableButtonBase
{
    public UiGroup CanvasGroup;
    public float SelectedAlpha = 1, UnselectedAlpha;

    protected override void Select() => CanvasGroup.Alpha = SelectedAlpha;
    protected override void UnSelect() => CanvasGroup.Alpha = UnselectedAlpha;
}
