namespace Mirevale.Editor.View;

public class MapObjectGroupTab : SelectableTabBase
{
    public Image Icon;
    public Tooltip Tip;

    internal static SceneObject Build()
    {
        var tab = new MapObjectGroupTab { Icon = UiKit.Picture(32), Tip = new() };
        SceneObject root = UiKit.Tab(tab, icon: tab.Icon);
        root.Add(tab.Tip);
        return root;
    }
}
