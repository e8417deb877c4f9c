using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>
/// A feature's button on the main menu. The feature gives it in a method of its own folder:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuPlace.Corner, "Settings", "settings", Open);</code>
/// </summary>
/// <param name="Name">Its name is the text "Menu.Settings", and <see cref="InputAction.Settings"/> its key.</param>
/// <param name="Icon">On the sheet of icons.</param>
public record MenuEntry(MenuPlace Place, string Name, string Icon, Action Open)
{
    /// <summary>Whether it is there at all.</summary>
    public Func<bool> IsSeen { get; init; } = static () => true;

    /// <summary>What stands on its badge: a number for what can be taken now, empty for what is new, null while there is neither.</summary>
    public Func<string?> Badge { get; init; } = static () => null;

    /// <summary>What must hold before it opens. Null for what is open to everybody.</summary>
    public Func<RequirementCheckResult>? Requirement { get; init; }

    /// <summary>Entries stand in the order of their keys' actions.</summary>
    public InputAction Key => Enum.Parse<InputAction>(Name);

    public static IEnumerable<MenuEntry> All => Marked.All<MenuEntryAttribute>().Select(static entry => entry.Call<Func<MenuEntry>>()()).OrderBy(static entry => entry.Key);
}
