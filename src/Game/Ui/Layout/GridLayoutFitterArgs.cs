namespace Mirevale.Ui.Layout;

public class GridLayoutFitterArgs
{
    public Axis2D Axis = Axis2D.Horizontal;
    public int Count = 3;
    public int PortraitCount = 3;
    public float Padding = 2;
    public float Aspect = 1;   // cell height / width; the inverse for a vertical axis
}
