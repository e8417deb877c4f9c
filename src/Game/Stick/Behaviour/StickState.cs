namespace Mirevale.Stick.Behaviour;

public enum StickState
{
    Idle = 0,
    Alert = 1,
    Attacking = 2,
    Terrified = 3,
    Dead = 100,
}
