namespace Mirevale.Menus.Goals;

/// <summary>UI parts shared by the missions and achievements screens.</summary>
static class GoalParts
{
    /// <summary>Creates a page with counters for the currencies that players earn from goals.</summary>
    public static SceneObject CreatePage(UIContainer screen, Label title, MButton backButton, params UiElement[] content)
    {
        SceneObject page = UiKit.Page(screen, title, backButton, content);
        UiKit.AddToHeader(backButton, CurrencyType.Money, CurrencyType.Gems);
        return page;
    }

    public static GoalCards CreateCards() => new() { CardTemplate = Assets.Get<Template>("Prefabs/UI/StatTracker")!, DoneAudioInfo = AudioInfoSO.Get("MissionDone") };

    /// <summary>Turns a button's shortcuts, Space and Enter, on or off. Only one button per screen should have them.</summary>
    public static void EnableSpaceAndEnter(MButton button, bool enable)
    {
        foreach (ButtonKey key in button.Object.GetAllInChildren<ButtonKey>(includeInactive: true))
            key.Enabled = enable;
        button.GetInChildren<KeyCap>(includeInactive: true)!.Object.Active = enable;
    }

    /// <summary>Returns the main menu badge's text: the number of rewards to claim, an empty string if something is new, or null for no badge.</summary>
    public static string? GetBadgeText(int readyCount, bool isNew) => readyCount > 0 ? $"{readyCount}" : isNew ? "" : null;
}
