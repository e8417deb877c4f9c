namespace Mirevale.Editor.View;

public class MapObjectGroupTab : SelectableTabBase
{
    public Image Icon;
    public Tip Tip;

    internal static SceneObject Build()
    {
        var tab = new MapObjectGroupTab { Icon = Make.Picture(32), Tip = new() };
        SceneObject whole = Make.Tab(tab, icon: tab.Icon);
        whole.Add(tab.Tip);
        return whole;
    }
}
