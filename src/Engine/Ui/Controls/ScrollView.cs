using System.Numerics;

namespace Engine;

/// <summary>Shows part of a larger object. Scrolls when dragged, with the mouse wheel, or with a <see cref="ScrollBar"/> among its children.</summary>
public sealed class ScrollView : ClipRect, IMeasurable, ILayout, IDragBegin, IDrag, IDragEnd, IWheel
{
    const float NotchDistance = 60;   // UI units per notch of the mouse wheel

    Vector2 _scrolled, _scrollRange, _dragged, _velocity;
    bool _isDragged;

    public bool Horizontal { get; set => Set(ref field, value); }
    public bool Vertical { get; set => Set(ref field, value); } = true;

    /// <summary>The object that scrolls. Defaults to the first child.</summary>
    public SceneObject? Content { get => field ?? (Object.Children.Count > 0 ? Object.Children[0] : null); set => Set(ref field, value); }

    /// <summary>The fraction of the speed kept per 1/60 s after a drag: 0 stops immediately, 0.95 glides.</summary>
    public float Inertia;

    /// <summary>The height of the content that can be reached by scrolling, measured from the top. Null means all of it.</summary>
    public float? MaxContentHeight { get; set => Set(ref field, value); }

    /// <summary>The scroll position, from 0 (left, bottom) to 1 (right, top). Content that fits is at the top left.</summary>
    public Vector2 Position
    {
        get
        {
            Object.Rect!.UpdateLayout();
            return new(_scrollRange.X > 0 ? _scrolled.X / _scrollRange.X : 0, _scrollRange.Y > 0 ? 1 - _scrolled.Y / _scrollRange.Y : 1);
        }
        set
        {
            Vector2 previousPosition = Position;
            SetWithoutNotify(value);
            if (Position != previousPosition)
                Changed?.Invoke(Position);
        }
    }

    public Action<Vector2>? Changed;

    public void SetWithoutNotify(Vector2 position)
    {
        _velocity = default;
        Object.Rect!.UpdateLayout();
        ScrollTo(_scrollRange * new Vector2(position.X, 1 - position.Y));
    }

    /// <summary>Scrolls to bring part of the content as close to the centre as possible.</summary>
    public void ScrollIntoView(SceneObject target)
    {
        Object.Rect!.UpdateLayout();
        Scroll((Object.ToLocal(target.ToWorld(target.Rect!.Rect.Center)) - Object.Rect.Rect.Center) * new Vector2(1, -1));
    }

    /// <summary>Returns whether the position of part of the content is visible, or would be after scrolling by up to a page.</summary>
    public bool IsNear(SceneObject part)
    {
        Box view = Object.Rect!.Rect;
        return new Box(view.Low - view.Size, view.High + view.Size).Contains(Object.ToLocal(part.Position));
    }

    /// <summary>The fraction of the content that is visible, from 0 to 1.</summary>
    internal Vector2 VisibleFraction { get; private set; } = Vector2.One;

    protected override void OnLateFrame()
    {
        if (_isDragged)
            _velocity = Vector2.Lerp(_velocity, _dragged / Clock.RealDelta, Math.Min(30 * Clock.RealDelta, 1));
        else if (_velocity.LengthSquared() > 1)
        {
            Scroll(_velocity * Clock.RealDelta);
            _velocity *= MathF.Pow(Inertia, 60 * Clock.RealDelta);
        }
        _dragged = default;
    }

    void IDragBegin.OnDragBegin(UiPointer pointer) => (_isDragged, _velocity) = (true, default);

    void IDrag.OnDrag(UiPointer pointer)
    {
        Vector2 distance = pointer.DeltaIn(Object) * new Vector2(-1, 1);
        _dragged += distance;
        Scroll(distance);
    }

    void IDragEnd.OnDragEnd(UiPointer pointer) => (_isDragged, _velocity) = (false, Inertia > 0 ? _velocity : default);

    void IWheel.OnWheel(UiPointer pointer) =>
        Scroll(NotchDistance * (Vertical ? pointer.Wheel * new Vector2(1, -1) : new(pointer.Wheel.X - pointer.Wheel.Y, 0)));

    /// <summary>Scrolls right and down by a distance in local space.</summary>
    void Scroll(Vector2 distance)
    {
        Vector2 previousPosition = Position;
        ScrollTo(_scrolled + distance);
        if (Position != previousPosition)
            Changed?.Invoke(Position);
    }

    void ScrollTo(Vector2 scrolled)
    {
        _scrolled = scrolled;
        InvalidateLayout();
    }

    SizeRequest IMeasurable.Width => (Content?.Rect!.Width ?? default) with { Min = 0 };
    SizeRequest IMeasurable.HeightFor(float width) => (Content?.Rect!.HeightFor(width) ?? default) with { Min = 0 };

    void ILayout.Arrange(Vector2 size)
    {
        if (Content is { Active: true, Rect: { } content })
        {
            float width = Horizontal ? Math.Max(size.X, content.Width.Preferred) : size.X;
            Vector2 contentSize = new(width, Vertical ? Math.Max(size.Y, content.HeightFor(width).Preferred) : size.Y);
            Vector2 reachableSize = MaxContentHeight is { } limit ? Vector2.Clamp(new(contentSize.X, limit), size, contentSize) : contentSize;
            _scrollRange = reachableSize - size;
            _scrolled = Vector2.Clamp(_scrolled, default, _scrollRange);
            VisibleFraction = size / Vector2.Max(reachableSize, Vector2.One);
            content.Place(new(-_scrolled.X, _scrolled.Y + size.Y - contentSize.Y), contentSize);
        }
        foreach (SceneObject child in Object.Children)
        {
            if (!child.Active || child == Content)
                continue;
            if (child.Get<ScrollBar>() is not null)
                child.Rect!.MarkStale();   // its handle follows the content
            child.Rect!.PlaceByAnchors(new(default, size));
        }
    }
}
