namespace Mirevale.Gameplay.Roles;

public record EnemyDeathEvent(SEnemy enemy) : GameEvent;
