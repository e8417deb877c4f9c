namespace Mirevale.Gameplay;

public enum GameState
{
    BeforeGameplay = 0,
    Gameplay = 1,
    AfterGameplay = 2,
    Dead = 3,
}
