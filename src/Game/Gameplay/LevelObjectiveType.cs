namespace Mirevale.Gameplay;

public enum LevelObjectiveType
{
    None = 0,
    EnemiesKilled = 1,
    FlagsCollected = 2,
    TriggerActivated = 3,
}
