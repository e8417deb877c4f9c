using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>
/// A feature's button on the main menu. The feature gives it in a method of its own folder:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuPlace.Corner, "Settings", "settings", Open);</code>
/// </summary>
/// <param name="Name">Where buttons show theirs, it is the text "Menu.Settings".</param>
/// <param name="Icon">On the sheet of icons.</param>
public record MenuEntry(MenuPlace Place, string Name, string Icon, Action Open)
{
    /// <summary>Lower numbers come first.</summary>
    public int Order { get; init; }

    /// <summary>What stands on its badge: empty for a plain one, null while there is none.</summary>
    public Func<string?> Badge { get; init; } = static () => null;

    /// <summary>What must hold before it opens. Null for what is open to everybody.</summary>
    public Func<RequirementCheckResult>? Requirement { get; init; }

    public static IEnumerable<MenuEntry> All => Marked.All<MenuEntryAttribute>().Select(static entry => entry.Call<Func<MenuEntry>>()()).OrderBy(static entry => entry.Order);
}
