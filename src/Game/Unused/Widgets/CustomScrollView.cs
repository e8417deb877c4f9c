namespace Mirevale.Unused.Widgets;

/// <summary>Scrolls its content in both directions and lets it spring back when dragged too far. The content must be anchored at the top left.</summary>
public class CustomScrollView : Component, IDragBegin, IDrag, IDragEnd
{
    public UiRect content;
    public UiRect viewport;

    /// <summary>The handles of the scroll bars, inside their tracks.</summary>
    public UiRect? horizontalScrollbar;
    public UiRect? verticalScrollbar;
    public bool horizontal = true;
    public bool vertical = true;

    /// <summary>How quickly the content springs back when dragged too far, as a fraction of the excess per frame.</summary>
    public float elasticity = 0.1f;

    /// <summary>The fraction of its speed the content keeps each second after being released.</summary>
    public float decelerationRate = 0.135f;

    public float stiffness = 0.55f;   // how hard it is to drag the content too far
    public float scrollSensitivity = 1;

    Vector2 _velocity;
    bool _dragging;

    Vector2 Axes => new(horizontal ? 1 : 0, vertical ? 1 : 0);

    /// <summary>How far the content can be scrolled to the left and up.</summary>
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

    /// <summary>Returns how far beyond its limits the content would be at a position.</summary>
    public Vector2 CalculateOffset(Vector2 position) => (position - Vector2.Clamp(position, new(-Hidden.X, 0), new(0, Hidden.Y))) * Axes;

    /// <summary>Returns what fraction of a drag takes effect when the content is dragged too far.</summary>
    public Vector2 RubberFactor(Vector2 overStretching, Vector2 viewSize) => Vector2.One / (Vector2.Abs(overStretching) * stiffness / viewSize + Vector2.One);

    protected override void OnLateFrame()
    {
        if (!_dragging)
        {
            content.Shift += _velocity * Clock.RealDelta;
            content.Shift -= CalculateOffset(content.Shift) * elasticity;
            _velocity *= MathF.Pow(decelerationRate, Clock.RealDelta);
        }
        Vector2 visibleFraction = viewport.Size / content.Size, scrollFraction = new Vector2(-1, 1) * content.Shift / Hidden;
        if (horizontal && Hidden.X > 0)
            PositionHandle(horizontalScrollbar, Vector2.UnitX, visibleFraction.X, scrollFraction.X);
        if (vertical && Hidden.Y > 0)
            PositionHandle(verticalScrollbar, Vector2.UnitY, visibleFraction.Y, 1 - scrollFraction.Y);
    }

    static void PositionHandle(UiRect? handle, Vector2 axis, float size, float scrollFraction)
    {
        if (handle == null)
            return;
        handle.AnchorLow = axis * ((1 - size) * Math.Clamp(scrollFraction, 0, 1));
        handle.AnchorHigh = handle.AnchorLow + axis * size + (Vector2.One - axis);
        (handle.OffsetLow, handle.OffsetHigh) = (default, default);
    }
}
