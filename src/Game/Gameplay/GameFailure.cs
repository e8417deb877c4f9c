namespace Mirevale.Gameplay;

public enum GameFailure
{
    None = 0,
    PlayerDied = 1,
    OutOfTime = 2,
    AllyDied = 3,
}
