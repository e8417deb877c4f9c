using System.Numerics;

namespace Engine;

/// <summary>A change marks the way up to the canvas as stale; a read settles the canvas if it is. Branches without a change are skipped.</summary>
public sealed partial class UiRect
{
    /// <summary>Of any rectangle, or of the window. While there are none, a read costs nothing.</summary>
    internal static int Changes;
    int _settledAt = -1;

    Vector2 _size, _toldSize;
    bool _stale = true;
    Need? _width;
    Need _height;
    float _heightAt = float.NaN;

    internal Box Area => new(-_pivot * _size, (Vector2.One - _pivot) * _size);

    UiRect? Outer => Object.Parent?.Rect;

    /// <summary>Stops at the first stale one: whatever is above it is stale already.</summary>
    internal void Changed()
    {
        Changes++;
        for (UiRect? r = this; r is { _stale: false }; r = r.Outer)
            r.Forget();
    }

    internal void Forget()
    {
        _stale = true;
        _width = null;
        _heightAt = float.NaN;
    }

    internal void Settle()
    {
        if (_settledAt == Changes)
            return;
        UiRect top = this;
        while (top.Outer is { } outer)
            top = outer;
        top.Get<Canvas>()?.FitWindow();
        if (top._stale)
            top.PutByAnchors(default);
        _settledAt = Changes;
    }

    /// <summary>Whether its size is another one than at the last call.</summary>
    internal bool TakeResized()
    {
        if (_size == _toldSize)
            return false;
        _toldSize = _size;
        return true;
    }

    internal Need Width => _width ??= Part<LayoutSize>()?.Width(OwnWidth) ?? OwnWidth;

    internal Need HeightFor(float width)
    {
        if (_heightAt == width)
            return _height;
        _heightAt = width;
        return _height = Part<LayoutSize>()?.Height(OwnHeight(width)) ?? OwnHeight(width);
    }

    Need OwnWidth => Content?.Width ?? Need.Fixed(_extra.X > 0 ? _extra.X : Part<Image>()?.OwnSize.X ?? 0);
    Need OwnHeight(float width) => Content?.HeightFor(width) ?? Need.Fixed(_extra.Y > 0 ? _extra.Y : Part<Image>()?.OwnSize.Y ?? 0);

    IContent? Content => Part<IArranges>() as IContent ?? Part<IContent>();

    T? Part<T>() where T : class
    {
        foreach (Component c in Object.Components)
            if (c is T found && c.Enabled)
                return found;
        return null;
    }

    /// <summary>What its own wishes make of an area of its parent.</summary>
    internal void PutByAnchors(Box area)
    {
        Vector2 size = (_anchorHigh - _anchorLow) * area.Size + _extra;
        if (Part<FitContent>() is { } fit)
        {
            if (fit.Width)
                size.X = Width.Wanted;
            if (fit.Height)
                size.Y = HeightFor(size.X).Wanted;
        }
        Vector2 anchor = area.Low + (_anchorLow + (_anchorHigh - _anchorLow) * _pivot) * area.Size;
        Put(anchor + _shift - _pivot * size, size);
    }

    /// <summary>Its bottom-left corner from its parent's, and its size.</summary>
    internal void Put(Vector2 low, Vector2 size)
    {
        Vector2 pivot = low + _pivot * size;
        if (Part<KeepAspect>() is { } aspect)
            size = aspect.Of(size);
        size = Vector2.Max(size, default);
        Object.Put(Outer is { } outer ? pivot - outer._pivot * outer._size : pivot);
        if (!_stale && size == _size)
            return;
        if (size != _size)
            Canvases.Resized.Add(this);
        (_size, _stale) = (size, false);
        IArranges? layout = Part<IArranges>();
        layout?.Arrange(size);
        // Nobody may stay stale below a clean one, or his next change would stop there: so the hidden are placed too.
        foreach (SceneObject child in Object.Children)
            if (layout is null || !child.Active || child.Rect!.Floats)
                child.Rect!.PutByAnchors(new(default, size));
    }
}
