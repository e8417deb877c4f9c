namespace Mirevale.Stick.Skins;

[NotBuilt]
public class StickPreviewManager : Component
{
    public void Init()
    {
    }
}
