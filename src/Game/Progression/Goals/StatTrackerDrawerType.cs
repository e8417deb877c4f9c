namespace Mirevale.Progression.Goals;

public enum StatTrackerDrawerType
{
    None = 0,
    Mission = 1,
    Achievement = 2,
}
