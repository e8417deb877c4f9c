namespace Mirevale.Menus.Main;

[NotBuilt]
public class MainMenuCanvas : Component
{
    public static MainMenuCanvas inst;

    /// <summary>All that is seen of the menu.</summary>
    public SceneObject mainMenuRoot;

    public void Initialize() => inst = this;

    public void Tick()
    {
    }
}
