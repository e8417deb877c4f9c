namespace Mirevale.Stick.Core.Hands;

public enum GrabLimbState
{
    none = 0,
    grab = 1,
}
