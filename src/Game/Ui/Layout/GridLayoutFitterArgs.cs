namespace Mirevale.Ui.Layout;

public class GridLayoutFitterArgs
{
    public Axis2D Axis = Axis2D.Horizontal;
    public int Count = 3;

    /// <summary>In an upright window.</summary>
    public int PortraitCount = 3;
    public float Padding = 2;

    /// <summary>Of a cell: its length across the axis to that along it.</summary>
    public float Aspect = 1;
}
