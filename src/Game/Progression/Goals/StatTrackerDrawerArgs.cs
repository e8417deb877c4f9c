using Mirevale.Progression.Statistics;

namespace Mirevale.Progression.Goals;

/// <summary>A goal, as a card shows it.</summary>
public record StatTrackerDrawerArgs(StatTracker StatTracker)
{
    public Reward? Reward;

    /// <summary>In place of the one that all goals of its type have.</summary>
    public Sprite? Icon;

    /// <summary>Of the number in its text.</summary>
    public Color AccentColor = Color.White;
    public StatTrackerDrawerType Type;

    /// <summary>Whether it is still worth showing when its turn comes.</summary>
    public Func<bool> IsDue = static () => true;

    /// <summary>Told where on the screen the player has claimed it.</summary>
    public Action<Vector2>? OnClaimReward;
}
