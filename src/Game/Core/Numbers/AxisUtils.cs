namespace Mirevale.Core.Numbers;

public static class AxisUtils
{
    public static int ToIndex(this Axis2D axis) => (int)axis;

    public static Axis2D ToAxis2D(int index) => (Axis2D)index;

    /// <summary>Returns the same axis for an even amount, and the other axis for an odd one.</summary>
    public static Axis2D Loop(this Axis2D axis, int amount) => (Axis2D)((int)axis + amount & 1);
}
