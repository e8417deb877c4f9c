namespace Mirevale.Stick.Core;

public enum SOrientation
{
    none = 0,
    right = 1,
    left = 2,
}
