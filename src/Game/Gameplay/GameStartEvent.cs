namespace Mirevale.Gameplay;

/// <summary>The level is set up, and the player stands on its first stage.</summary>
public record GameStartEvent : GameEvent;
