namespace Mirevale.Stick.Core;

public enum SCondition
{
    alive = 0,
    dead = 1,
}
