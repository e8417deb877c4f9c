namespace Mirevale.Ui.Widgets.Tabs;

/// <summary>The settings and elements all tabs have in common.</summary>
public class SelectableTabBaseCommon : Component
{
    public bool IsSelectable = true;
    public float SelectedAlpha = 1;
    public float NotSelectedAlpha = 0.3f;
    public UiGroup CanvasGroup;
    public MButton Button;
}
