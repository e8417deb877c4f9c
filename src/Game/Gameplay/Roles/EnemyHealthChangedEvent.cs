namespace Mirevale.Gameplay.Roles;

public record EnemyHealthChangedEvent(SEnemy Enemy, float Before, float After) : GameEvent;
