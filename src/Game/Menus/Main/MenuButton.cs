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

    /// <summary>With its name if there is room for one.</summary>
    internal static MenuButton Create(MenuEntry entry, SceneObject parent)
    {
        var drawer = new MenuButton { _entry = entry, _badge = Make.Badge() };
        MButton button = entry.HasName ? Named(entry) : Make.IconButton(entry.Icon);
        button.OnClickEvent += entry.Open;
        button.Object.Name = $"{entry.Place}";
        button.Object.Add(drawer);
        parent.Add(button.With(drawer._badge).Object);
        return drawer;
    }

    static MButton Named(MenuEntry entry)
    {
        MButton button = Make.Button("Menu." + entry.Place, icon: entry.Icon);
        button.Root.Object.Get<Row>()!.Align = Spot.Left;
        return button;
    }

    [TextFamily("Menu.")]
    static IEnumerable<string> Names => MenuEntry.All.Where(static entry => entry.HasName).Select(static entry => $"{entry.Place}");
}
