namespace Mirevale.Ui.Widgets.Popups;

[NotBuilt]
public class StatTrackerPopupUI : Component
{
    public static StatTrackerPopupUI Instance;

    public void Init() => Instance = this;
}
