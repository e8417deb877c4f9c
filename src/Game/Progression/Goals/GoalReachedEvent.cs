namespace Mirevale.Progression.Goals;

/// <param name="Card">Tells the player, and lets him claim what it pays.</param>
public record GoalReachedEvent(StatTrackerDrawerArgs Card) : GameEvent;
