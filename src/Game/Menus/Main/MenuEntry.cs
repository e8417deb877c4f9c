namespace Mirevale.Menus.Main;

/// <summary>
/// A feature's button on the main menu. The feature gives it in a method of its own folder:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuPlace.Settings, "settings", Open);</code>
/// A place that no feature fills stays empty.
/// </summary>
/// <param name="Icon">On the sheet of icons.</param>
public record MenuEntry(MenuPlace Place, string Icon, Action Open)
{
    /// <summary>What stands on its badge: empty for a plain one, null while there is none.</summary>
    public Func<string?> Badge { get; init; } = static () => null;

    public static IEnumerable<MenuEntry> All => Marked.All<MenuEntryAttribute>().Select(static entry => entry.Call<Func<MenuEntry>>()());

    /// <summary>The main places have large buttons with their name, "Menu.Missions" and so on. The others are round.</summary>
    public bool HasName => Place is MenuPlace.Inventory or MenuPlace.Missions or MenuPlace.MapEditor;
}
