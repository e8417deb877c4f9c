namespace Mirevale.Unused.Widgets;

public class OpenLinkButton : Component
{
    public string url = "";

    [SceneCall]
    public void OpenLink() => Game.OpenURL(url);
}
