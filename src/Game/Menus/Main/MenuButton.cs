namespace Mirevale.Menus.Main;

/// <summary>Opens what a feature entered into the main menu.</summary>
public class MenuButton : Component
{
    MenuEntry _entry;
    UINotificationDrawer _badge;

    public void Draw()
    {
        string? badge = _entry.Badge();
        _badge.Draw(badge != null, badge);
    }

    /// <summary>All that features entered for a place.</summary>
    internal static IEnumerable<SceneObject> For(MenuPlace place) => MenuEntry.All.Where(entry => entry.Place == place).Select(Build);

    static SceneObject Build(MenuEntry entry)
    {
        var drawer = new MenuButton { _entry = entry, _badge = Make.Badge() };
        MButton button = entry.Place == MenuPlace.Named ? Named(entry) : Make.IconButton(entry.Icon);
        button.OnClickEvent += entry.Open;
        button.Object.Name = entry.Name;
        button.Object.Add(drawer);
        return button.With(drawer._badge).Object;
    }

    static MButton Named(MenuEntry entry)
    {
        MButton button = Make.Button("Menu." + entry.Name, icon: entry.Icon);
        button.Root.Object.Get<Row>()!.Align = Spot.Left;
        return button;
    }

    [TextFamily("Menu.")]
    static IEnumerable<string> Names => MenuEntry.All.Where(static entry => entry.Place == MenuPlace.Named).Select(static entry => entry.Name);
}
