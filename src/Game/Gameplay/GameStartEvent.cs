namespace Mirevale.Gameplay;

/// <summary>Raised once the level is set up and the player is on the first stage.</summary>
public record GameStartEvent : GameEvent;
