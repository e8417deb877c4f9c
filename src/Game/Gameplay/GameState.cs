namespace Mirevale.Gameplay;

/// <summary>How far the running level is.</summary>
public enum GameState
{
    BeforeGameplay = 0,
    Gameplay = 1,
    AfterGameplay = 2,
    Dead = 3,
}
