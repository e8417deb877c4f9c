using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>
/// A feature's button on the main menu. The feature gives it in a method of its own folder:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuPlace.Corner, InputAction.Settings, "settings", Open);</code>
/// </summary>
/// <param name="Key">Opens it, says its place among the others, and names its text: "Menu.Settings".</param>
/// <param name="Icon">On the sheet of icons.</param>
public record MenuEntry(MenuArea Area, InputAction Key, string Icon, Action Open)
{
    /// <summary>With which of the player's wins it comes: the menu grows with him.</summary>
    public int MinWins { get; init; }

    /// <summary>Whether it is there at all.</summary>
    public Func<bool> IsVisible { get; init; } = static () => true;

    /// <summary>What stands on its badge: a number for what can be taken now, empty for what is new, null while there is neither.</summary>
    public Func<string?> Badge { get; init; } = static () => null;

    /// <summary>What must hold before it opens. Null for what is open to everybody.</summary>
    public Func<RequirementCheckResult>? Requirement { get; init; }

    public string Name => $"{Key}";

    public static IEnumerable<MenuEntry> All => MarkedMember.All<MenuEntryAttribute>().Select(static entry => entry.Call<Func<MenuEntry>>()()).OrderBy(static entry => entry.Key);
}
