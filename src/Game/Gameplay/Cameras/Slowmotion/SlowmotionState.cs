namespace Mirevale.Gameplay.Cameras.Slowmotion;

public enum SlowmotionState
{
    none = 0,
    transitionIn = 1,
    duration = 2,
    transitionOut = 3,
}
