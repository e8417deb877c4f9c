namespace Mirevale.Progression.Goals;

/// <param name="Card">A card that announces the goal and lets the player claim the reward.</param>
public record GoalReachedEvent(StatTrackerDrawerArgs Card) : GameEvent;
