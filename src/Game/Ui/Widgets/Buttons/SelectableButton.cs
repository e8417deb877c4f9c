namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Shows whether it is the chosen one of its row.</summary>
public class SelectableButton : Component
{
    public UiGroup CanvasGroup;
    public float SelectedAlpha = 1, UnselectedAlpha;

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            CanvasGroup.Alpha = value ? SelectedAlpha : UnselectedAlpha;
        }
    }

    protected override void OnCreated() => IsSelected = IsSelected;
}
