using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>
/// Describes a feature's button on the main menu. Each feature defines its button with a method like this:
/// <code>[MenuEntry] static MenuEntry Settings() => new(MenuArea.Corner, InputAction.Settings, "settings", Open);</code>
/// </summary>
/// <param name="Key">The key that opens the feature. It also determines the button's position and its text, e.g. "Menu.Settings".</param>
/// <param name="Icon">The name of the icon in "UI/icons".</param>
public record MenuEntry(MenuArea Area, InputAction Key, string Icon, Action Open)
{
    /// <summary>How many wins the player needs before the button appears.</summary>
    public int MinWins { get; init; }

    public Func<bool> IsVisible { get; init; } = static () => true;

    /// <summary>Returns the badge's text: the number of rewards to claim, an empty string if something is new, or null for no badge.</summary>
    public Func<string?> GetBadgeText { get; init; } = static () => null;

    /// <summary>Returns whether the player can open the feature, and if not, what's missing. Null if it's open to everyone.</summary>
    public Func<RequirementCheckResult>? Requirement { get; init; }

    public string Name => $"{Key}";

    public static IEnumerable<MenuEntry> All => MarkedMember.All<MenuEntryAttribute>().Select(static entry => entry.CreateDelegate<Func<MenuEntry>>()()).OrderBy(static entry => entry.Key);
}
