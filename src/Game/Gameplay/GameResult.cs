namespace Mirevale.Gameplay;

public enum GameResult
{
    None = 0,
    Win = 1,
    Draw = 2,
    Lose = 3,
}
