namespace Mirevale.Progression.Levels;

public enum LevelState
{
    Locked = 0,
    Unlocked = 1,
    Passed = 2,
}
