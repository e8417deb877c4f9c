namespace Mirevale.Menus.Goals;

/// <summary>What the screens of goals have in common.</summary>
static class GoalParts
{
    /// <summary>The page shows what claims pay into.</summary>
    public static SceneObject CreatePage(UIContainer screen, Label title, MButton back, params Element[] body)
    {
        SceneObject page = UiKit.Page(screen, title, back, body);
        UiKit.AddToHeader(back, CurrencyType.Money, CurrencyType.Gems);
        return page;
    }

    public static GoalCards CreateCards() => new() { CardTemplate = Assets.Get<Template>("Prefabs/UI/StatTracker")!, DoneAudioInfo = AudioInfoSO.Get("MissionDone") };

    /// <summary>Only one button of a screen can have them at a time.</summary>
    public static void EnableMainKeys(MButton button, bool enable)
    {
        foreach (ButtonKey key in button.Object.GetAllInChildren<ButtonKey>(includeInactive: true))
            key.Enabled = enable;
        button.GetInChildren<KeyCap>(includeInactive: true)!.Object.Active = enable;
    }

    /// <summary>On the menu: how much can be claimed, or that there is something new.</summary>
    public static string? GetBadge(int ready, bool isNew) => ready > 0 ? $"{ready}" : isNew ? "" : null;
}
