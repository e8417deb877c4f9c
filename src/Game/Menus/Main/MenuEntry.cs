using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>
/// Defines a feature's button on the main menu. The feature returns it from a method in its own folder:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuArea.Corner, InputAction.Settings, "settings", Open);</code>
/// </summary>
/// <param name="Key">Opens the feature, determines the order of the buttons, and names the text, e.g. "Menu.Settings".</param>
/// <param name="Icon">The name of the icon in "UI/icons".</param>
public record MenuEntry(MenuArea Area, InputAction Key, string Icon, Action Open)
{
    /// <summary>How many levels the player must have won before the button appears.</summary>
    public int MinWins { get; init; }

    public Func<bool> IsVisible { get; init; } = static () => true;   // whether to show the button at all

    /// <summary>Returns the text on the badge: the number of things to claim, an empty string for something new, or null to hide it.</summary>
    public Func<string?> Badge { get; init; } = static () => null;

    /// <summary>Returns whether the player can open the feature, and if not, what's missing. Null if it's open to everyone.</summary>
    public Func<RequirementCheckResult>? Requirement { get; init; }

    public string Name => $"{Key}";

    public static IEnumerable<MenuEntry> All => MarkedMember.All<MenuEntryAttribute>().Select(static entry => entry.Call<Func<MenuEntry>>()()).OrderBy(static entry => entry.Key);
}
