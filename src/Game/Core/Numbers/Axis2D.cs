namespace Mirevale.Core.Numbers;

public enum Axis2D
{
    Horizontal = 0,
    Vertical = 1,
}
