namespace Mirevale.Hud.Tutorial;

/// <summary>Raised when the player does something a tutorial step may be waiting for.</summary>
public record TutorialEvent(string eventName) : GameEvent;
