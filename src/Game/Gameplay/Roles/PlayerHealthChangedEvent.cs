namespace Mirevale.Gameplay.Roles;

public record PlayerHealthChangedEvent(float Before, float After) : GameEvent;
