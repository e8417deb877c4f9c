namespace Mirevale.Gameplay;

public enum LevelStarType
{
    Completion = 0,
    Health = 1,
    Time = 2,
}
