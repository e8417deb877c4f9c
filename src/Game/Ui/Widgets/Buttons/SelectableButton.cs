namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Changes the opacity of an element to show whether the button is selected.</summary>
public class SelectableButton : SelectableButtonBase
{
    public UiGroup CanvasGroup;
    public float SelectedAlpha = 1, UnselectedAlpha;

    protected override void Select() => CanvasGroup.Alpha = SelectedAlpha;
    protected override void UnSelect() => CanvasGroup.Alpha = UnselectedAlpha;
}
