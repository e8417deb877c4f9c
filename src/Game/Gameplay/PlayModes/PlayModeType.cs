namespace Mirevale.Gameplay.PlayModes;

public enum PlayModeType
{
    None = 0,
    Default = 1,
    Campaign = 2,
    Fun = 3,
    Online = 4,
    Event = 5,
}
