namespace Mirevale.Unused.Widgets;

/// <summary>Moves its content both ways, which can be pulled beyond its ends and springs back. The content is held by its top left corner.</summary>
public class CustomScrollView : Component, IDragBegin, IDrag, IDragEnd
{
    public UiRect content;
    public UiRect viewport;

    /// <summary>The handles within their tracks.</summary>
    public UiRect? horizontalScrollbar;
    public UiRect? verticalScrollbar;

    public bool horizontal = true;
    public bool vertical = true;

    /// <summary>The share of the way beyond its end that it comes back each frame.</summary>
    public float elasticity = 0.1f;

    /// <summary>The share of its speed that it keeps in a second.</summary>
    public float decelerationRate = 0.135f;

    /// <summary>How hard it is to pull beyond the ends.</summary>
    public float stiffness = 0.55f;
    public float scrollSensitivity = 1;

    Vector2 _velocity;
    bool _dragging;

    Vector2 Axes => new(horizontal ? 1 : 0, vertical ? 1 : 0);

    /// <summary>What can be scrolled: to the left, and up.</summary>
    Vector2 Hidden => Vector2.Max(content.Size - viewport.Size, default);

    public void OnDragBegin(UiPointer pointer) => _dragging = true;

    public void OnDrag(UiPointer pointer)
    {
        Vector2 step = pointer.DeltaIn(viewport.Object) * scrollSensitivity * Axes;
        step *= RubberFactor(CalculateOffset(content.Shift + step), viewport.Size);
        content.Shift += step;
        _velocity = step / Clock.RealDelta;
    }

    public void OnDragEnd(UiPointer pointer) => _dragging = false;

    /// <summary>How far a place of the content lies beyond its ends.</summary>
    public Vector2 CalculateOffset(Vector2 position) => (position - Vector2.Clamp(position, new(-Hidden.X, 0), new(0, Hidden.Y))) * Axes;

    /// <summary>The share of a step that is left of it out there.</summary>
    public Vector2 RubberFactor(Vector2 overStretching, Vector2 viewSize) => Vector2.One / (Vector2.Abs(overStretching) * stiffness / viewSize + Vector2.One);

    protected override void OnLateFrame()
    {
        if (!_dragging)
        {
            content.Shift += _velocity * Clock.RealDelta;
            content.Shift -= CalculateOffset(content.Shift) * elasticity;
            _velocity *= MathF.Pow(decelerationRate, Clock.RealDelta);
        }
        Vector2 shown = viewport.Size / content.Size, at = new Vector2(-1, 1) * content.Shift / Hidden;
        if (horizontal && Hidden.X > 0)
            PutHandle(horizontalScrollbar, Vector2.UnitX, shown.X, at.X);
        if (vertical && Hidden.Y > 0)
            PutHandle(verticalScrollbar, Vector2.UnitY, shown.Y, 1 - at.Y);
    }

    static void PutHandle(UiRect? handle, Vector2 axis, float size, float at)
    {
        if (handle == null)
            return;
        handle.AnchorLow = axis * ((1 - size) * Math.Clamp(at, 0, 1));
        handle.AnchorHigh = handle.AnchorLow + axis * size + (Vector2.One - axis);
        (handle.OffsetLow, handle.OffsetHigh) = (default, default);
    }
}
