namespace Mirevale.LevelObjects.Goals;

public enum StageFlagState
{
    none = 0,
    active = 1,
    failed = 2,
}
