namespace Mirevale.Menus.PlayModes;

public class PlayModeGroupTab : SelectableTabBase
{
    public Label Text;

    [Template("Prefabs/UI/PlayModes/Tab")]
    static SceneObject Tab()
    {
        var tab = new PlayModeGroupTab();
        return Make.Tab(tab, tab.Text = Make.Line()).OnHeader();
    }
}
