namespace Mirevale.Core.Numbers;

public static class AxisUtils
{
    public static int ToIndex(this Axis2D axis) => (int)axis;

    public static Axis2D ToAxis2D(int index) => (Axis2D)index;

    /// <summary>Returns the other axis if the amount is odd.</summary>
    public static Axis2D Loop(this Axis2D axis, int amount) => (Axis2D)((int)axis + amount & 1);
}
