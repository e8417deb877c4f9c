namespace Mirevale.Gameplay.PlayModes;

public enum PlayModeCardSize
{
    Default = 1,
    Full = 2,
}
