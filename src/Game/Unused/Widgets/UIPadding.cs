namespace Mirevale.Unused.Widgets;

public class UIPadding
{
    public float Left;
    public float Right;
    public float Top;
    public float Bottom;
}
