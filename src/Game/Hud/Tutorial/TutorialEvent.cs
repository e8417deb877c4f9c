namespace Mirevale.Hud.Tutorial;

/// <summary>The player did something that the tutorial may wait for.</summary>
public record TutorialEvent(string eventName) : GameEvent;
