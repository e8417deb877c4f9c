using System.Numerics;

namespace Engine;

/// <summary>Handles the layout. Changing a rectangle marks it and its parents as stale, and reading one updates only the stale ones.</summary>
public sealed partial class UiRect
{
    /// <summary>Incremented whenever any rectangle or the window changes. While it stays the same, reading a rectangle costs nothing.</summary>
    internal static int LayoutVersion;
    int _updatedVersion = -1;

    Vector2 _size, _reportedSize;
    bool _isStale = true;
    SizeRequest? _width;
    SizeRequest _height;
    float _measuredWidth = float.NaN;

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
        _measuredWidth = float.NaN;
    }

    internal void UpdateLayout()
    {
        if (_updatedVersion == LayoutVersion)
            return;
        UiRect root = this;
        while (root.ParentRect is { } parent)
            root = parent;
        root.Get<Canvas>()?.FitWindow();
        if (root._isStale)
            root.PlaceByAnchors(default);
        _updatedVersion = LayoutVersion;
    }

    /// <summary>Returns whether the size has changed since the last call.</summary>
    internal bool ConsumeResize()
    {
        if (_size == _reportedSize)
            return false;
        _reportedSize = _size;
        return true;
    }

    internal SizeRequest Width => _width ??= FindEnabled<LayoutSize>()?.Width(ContentWidth) ?? ContentWidth;

    internal SizeRequest HeightFor(float width)
    {
        if (_measuredWidth == width)
            return _height;
        _measuredWidth = width;
        return _height = FindEnabled<LayoutSize>()?.Height(GetContentHeight(width)) ?? GetContentHeight(width);
    }

    SizeRequest ContentWidth => Content?.Width ?? SizeRequest.Fixed(_extra.X > 0 ? _extra.X : FindEnabled<Image>()?.NaturalSize.X ?? 0);
    SizeRequest GetContentHeight(float width) => Content?.HeightFor(width) ?? SizeRequest.Fixed(_extra.Y > 0 ? _extra.Y : FindEnabled<Image>()?.NaturalSize.Y ?? 0);

    IMeasurable? Content => FindEnabled<ILayout>() as IMeasurable ?? FindEnabled<IMeasurable>();

    T? FindEnabled<T>() where T : class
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
        if (FindEnabled<FitContent>() is { } fit)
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
        if (FindEnabled<KeepAspect>() is { } aspect)
            size = aspect.GetSize(size);
        size = Vector2.Max(size, default);
        Object.SetLocal(ParentRect is { } parent ? pivot - parent._pivot * parent._size : pivot);
        if (!_isStale && size == _size)
            return;
        if (size != _size)
            Canvases.Resized.Add(this);
        (_size, _isStale) = (size, false);
        ILayout? layout = FindEnabled<ILayout>();
        layout?.Arrange(size);
        // Place inactive children as well. If they stayed stale below an up-to-date parent, their next change would go unnoticed.
        foreach (SceneObject child in Object.Children)
            if (layout is null || !child.Active || child.Rect!.IgnoresLayout)
                child.Rect!.PlaceByAnchors(new(default, size));
    }
}
