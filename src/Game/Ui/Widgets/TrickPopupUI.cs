namespace Mirevale.Ui.Widgets;

[NotBuilt]
public class TrickPopupUI : Component
{
    public static TrickPopupUI Instance;

    public void Init() => Instance = this;
}
