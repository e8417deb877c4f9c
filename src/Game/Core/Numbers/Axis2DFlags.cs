namespace Mirevale.Core.Numbers;

[Flags]
public enum Axis2DFlags
{
    None = 0,
    X = 1,
    Y = 2,
    All = 3,
}
