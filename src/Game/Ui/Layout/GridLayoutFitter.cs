namespace Mirevale.Ui.Layout;

/// <summary>Makes the cells of a grid so large that a given number of them fills its width or height.</summary>
public class GridLayoutFitter : Component
{
    public Axis2D Axis = Axis2D.Horizontal;
    public int Count = 3;
    public float SmallPadding = 2;
    public float Aspect = 1;
    public Grid Group;

    /// <summary>Its size is divided.</summary>
    public UiRect ViewContainer;

    GridLayoutFitterArgs _defaultArgs;

    public void Fit()
    {
        int along = Axis.ToIndex();
        Insets padding = Group.Padding;
        float sides = Axis == Axis2D.Horizontal ? padding.Left + padding.Right : padding.Top + padding.Bottom;
        float length = ViewContainer.Size[along] - sides - SmallPadding - Group.Spacing[along] * (Count - 1);
        Vector2 cell = new(Count == 0 ? length : length / Count);
        cell[1 - along] *= Aspect;
        Group.Cell = cell;
    }

    /// <summary>Without any, those that it was made with.</summary>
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
