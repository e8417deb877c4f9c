namespace Mirevale.Ui.Screens;

[NotBuilt]
public class OverlayUI : Component
{
    public static OverlayUI inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    public void EnableOverlayTextScreen(bool enable, string? text)
    {
    }
}
