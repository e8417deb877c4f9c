namespace Mirevale.Menus.PlayModes;

public class PlayModeGroupTab : SelectableTabBase
{
    public Label Text;

    [Template("Prefabs/UI/PlayModes/Tab")]
    static SceneObject BuildTab()
    {
        var tab = new PlayModeGroupTab();
        return UiKit.Tab(tab, tab.Text = UiKit.Line()).WithHeaderStyle();
    }
}
