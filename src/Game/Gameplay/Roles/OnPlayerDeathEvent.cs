namespace Mirevale.Gameplay.Roles;

public record OnPlayerDeathEvent(SPlayer player) : GameEvent;
