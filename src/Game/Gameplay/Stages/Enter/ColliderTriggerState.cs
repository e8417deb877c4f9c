namespace Mirevale.Gameplay.Stages.Enter;

public enum ColliderTriggerState
{
    unactive = 0,
    active = 1,
}
