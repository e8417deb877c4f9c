namespace Mirevale.Ui.Layout;

/// <summary>Sizes a grid's cells so a fixed number of them fills the available width or height.</summary>
public class GridLayoutFitter : Component
{
    public Axis2D Axis = Axis2D.Horizontal;
    public int Count = 3;
    public float SmallPadding = 2;
    public float Aspect = 1;
    public Grid Group;
    public UiRect ViewContainer;   // the area to fill

    GridLayoutFitterArgs _defaultArgs;

    public void Fit()
    {
        int axisIndex = Axis.ToIndex();
        Insets padding = Group.Padding;
        float paddingAlongAxis = Axis == Axis2D.Horizontal ? padding.Left + padding.Right : padding.Top + padding.Bottom;
        float length = ViewContainer.Size[axisIndex] - paddingAlongAxis - SmallPadding - Group.Spacing[axisIndex] * (Count - 1);
        Vector2 cellSize = new(Count == 0 ? length : length / Count);
        cellSize[1 - axisIndex] *= Aspect;
        Group.Cell = cellSize;
    }

    /// <summary>Applies new settings, or restores the initial ones if <paramref name="args"/> is null.</summary>
    public void SetFromArgs(GridLayoutFitterArgs? args)
    {
        args ??= _defaultArgs;
        Axis = args.Axis;
        Count = args.Count;
        SmallPadding = args.Padding;
        Aspect = args.Aspect;
        Fit();
    }

    protected override void OnCreated() => _defaultArgs = new() { Axis = Axis, Count = Count, Padding = SmallPadding, Aspect = Aspect };

    protected override void OnStarted() => Fit();

    protected override void OnParentChanged() => Fit();

    protected override void OnRectChanged() => Fit();
}
