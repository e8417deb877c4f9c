namespace Mirevale.Ui.Widgets;

[NotBuilt]
public class StatTrackerPopupUI : Component
{
    public static StatTrackerPopupUI Instance;

    public void Init() => Instance = this;
}
