namespace Mirevale.Editor.View;

public class MapObjectGroupTab : SelectableTabBase
{
    public Image Icon;
    public Tooltip Tooltip;

    internal static SceneObject Build()
    {
        var tab = new MapObjectGroupTab { Icon = UiKit.Picture(32), Tooltip = new() };
        SceneObject root = UiKit.Tab(tab, icon: tab.Icon);
        root.Add(tab.Tooltip);
        return root;
    }
}
