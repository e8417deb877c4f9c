using System.Numerics;

namespace Engine;

/// <summary>Handles the layout. Changing a rectangle marks it and its parents as stale, and reading one updates only the stale ones.</summary>
public sealed partial class UiRect
{
    /// <summary>Incremented whenever any rectangle or the window changes. While it stays the same, reading a rectangle costs nothing.</summary>
    internal static int LayoutVersion;
    int _updatedAt = -1;

    Vector2 _size, _reportedSize;
    bool _isStale = true;
    SizeRequest? _width;
    SizeRequest _height;
    float _heightWidth = float.NaN;

    internal Box Area => new(-_pivot * _size, (Vector2.One - _pivot) * _size);

    UiRect? ParentRect => Object.Parent?.Rect;

    /// <summary>Marks this rectangle and its parents as stale. Stops at the first stale one, because its parents are stale already.</summary>
    internal void Invalidate()
    {
        LayoutVersion++;
        for (UiRect? r = this; r is { _isStale: false }; r = r.ParentRect)
            r.MarkStale();
    }

    internal void MarkStale()
    {
        _isStale = true;
        _width = null;
        _heightWidth = float.NaN;
    }

    internal void UpdateLayout()
    {
        if (_updatedAt == LayoutVersion)
            return;
        UiRect top = this;
        while (top.ParentRect is { } outer)
            top = outer;
        top.Get<Canvas>()?.FitWindow();
        if (top._isStale)
            top.PlaceByAnchors(default);
        _updatedAt = LayoutVersion;
    }

    /// <summary>Returns whether the size has changed since the last call.</summary>
    internal bool ConsumeResize()
    {
        if (_size == _reportedSize)
            return false;
        _reportedSize = _size;
        return true;
    }

    internal SizeRequest Width => _width ??= FindPart<LayoutSize>()?.Width(ContentWidth) ?? ContentWidth;

    internal SizeRequest HeightFor(float width)
    {
        if (_heightWidth == width)
            return _height;
        _heightWidth = width;
        return _height = FindPart<LayoutSize>()?.Height(ContentHeight(width)) ?? ContentHeight(width);
    }

    SizeRequest ContentWidth => Content?.Width ?? SizeRequest.Fixed(_extra.X > 0 ? _extra.X : FindPart<Image>()?.NaturalSize.X ?? 0);
    SizeRequest ContentHeight(float width) => Content?.HeightFor(width) ?? SizeRequest.Fixed(_extra.Y > 0 ? _extra.Y : FindPart<Image>()?.NaturalSize.Y ?? 0);

    IMeasurable? Content => FindPart<ILayout>() as IMeasurable ?? FindPart<IMeasurable>();

    T? FindPart<T>() where T : class
    {
        foreach (Component c in Object.Components)
            if (c is T found && c.Enabled)
                return found;
        return null;
    }

    /// <summary>Places the rectangle in an area of its parent, according to its anchors.</summary>
    internal void PlaceByAnchors(Box area)
    {
        Vector2 size = (_anchorHigh - _anchorLow) * area.Size + _extra;
        if (FindPart<FitContent>() is { } fit)
        {
            if (fit.Width)
                size.X = Width.Preferred;
            if (fit.Height)
                size.Y = HeightFor(size.X).Preferred;
        }
        Vector2 anchor = area.Low + (_anchorLow + (_anchorHigh - _anchorLow) * _pivot) * area.Size;
        Place(anchor + _shift - _pivot * size, size);
    }

    /// <summary>Sets the size, and the position of the bottom-left corner relative to the parent's.</summary>
    internal void Place(Vector2 low, Vector2 size)
    {
        Vector2 pivot = low + _pivot * size;
        if (FindPart<KeepAspect>() is { } aspect)
            size = aspect.Of(size);
        size = Vector2.Max(size, default);
        Object.SetLocal(ParentRect is { } outer ? pivot - outer._pivot * outer._size : pivot);
        if (!_isStale && size == _size)
            return;
        if (size != _size)
            Canvases.Resized.Add(this);
        (_size, _isStale) = (size, false);
        ILayout? layout = FindPart<ILayout>();
        layout?.Arrange(size);
        // Place inactive children as well. If they stayed stale below an up-to-date parent, their next change would go unnoticed.
        foreach (SceneObject child in Object.Children)
            if (layout is null || !child.Active || child.Rect!.IgnoresLayout)
                child.Rect!.PlaceByAnchors(new(default, size));
    }
}
