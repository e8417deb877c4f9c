using Mirevale.Progression.Statistics;

namespace Mirevale.Progression.Goals;

/// <summary>Describes a card that shows the player's progress towards a goal, or announces something else.</summary>
/// <param name="StatTracker">The goal, or null if the card announces <see cref="News"/>.</param>
public record StatTrackerDrawerArgs(StatTracker? StatTracker)
{
    public Reward? Reward;

    /// <summary>The text of a card that announces a new play mode instead of showing a goal. Its button then opens that mode.</summary>
    public string News = "";

    /// <summary>Overrides the default icon for this type of goal.</summary>
    public Sprite? Icon;
    public Color AccentColor = Color.White;   // highlights the number in the text
    public StatTrackerDrawerType Type;

    /// <summary>Returns whether the card should still appear. It may be outdated after waiting in the queue.</summary>
    public Func<bool> IsDue = static () => true;

    /// <summary>Called with the position of the button on the screen.</summary>
    public Action<Vector2>? OnClaimReward;
}
