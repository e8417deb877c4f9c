namespace Mirevale.Ui.Widgets;

[NotBuilt]
public class SelectableTabBase : Component
{
    /// <summary>Whether a click on the selected tab counts again.</summary>
    public bool ForceNotifyOnClick;
    public SelectableTabBaseCommon Common;
}
