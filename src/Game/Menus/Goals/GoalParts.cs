namespace Mirevale.Menus.Goals;

/// <summary>Parts shared by the missions and achievements screens.</summary>
static class GoalParts
{
    /// <summary>Creates a page with counters for the currencies that goals pay in.</summary>
    public static SceneObject CreatePage(UIContainer screen, Label title, MButton back, params Element[] body)
    {
        SceneObject page = UiKit.Page(screen, title, back, body);
        UiKit.AddToHeader(back, CurrencyType.Money, CurrencyType.Gems);
        return page;
    }

    public static GoalCards CreateCards() => new() { CardTemplate = Assets.Get<Template>("Prefabs/UI/StatTracker")!, DoneAudioInfo = AudioInfoSO.Get("MissionDone") };

    /// <summary>Turns a button's main keys on or off. Only one button on a screen can have them at a time.</summary>
    public static void EnableMainKeys(MButton button, bool enable)
    {
        foreach (ButtonKey key in button.Object.GetAllInChildren<ButtonKey>(includeInactive: true))
            key.Enabled = enable;
        button.GetInChildren<KeyCap>(includeInactive: true)!.Object.Active = enable;
    }

    /// <summary>Returns the badge for the main menu: the number of rewards to claim, an empty string if there's something new, or null.</summary>
    public static string? GetBadge(int readyCount, bool isNew) => readyCount > 0 ? $"{readyCount}" : isNew ? "" : null;
}
