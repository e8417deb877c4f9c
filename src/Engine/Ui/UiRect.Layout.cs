using System.Numerics;

namespace Engine;

public sealed partial class UiRect
{
    Vector2 _size;
    bool _stale = true;
    float _wantedWidth = float.NaN, _heightAt = float.NaN, _height;

    internal UiRect? Outer => Object.Parent?.Rect;

    internal void Changed()
    {
        for (UiRect? r = this; r is { _stale: false }; r = r.Outer) r.Forget();
    }

    internal void Forget() { _stale = true; _wantedWidth = _heightAt = float.NaN; }

    internal void Settle()
    {
        UiRect top = this;
        while (top.Outer is { } outer) top = outer;
        if (top._stale) top.Put(default, top._extra);
    }

    // ---- what it would like to have

    internal float WantedWidth => float.IsNaN(_wantedWidth) ? _wantedWidth = Get<LayoutSize>() is { Wanted.X: > 0 } own ? own.Wanted.X : Get<IContent>()?.WantedWidth ?? _extra.X : _wantedWidth;

    internal float HeightFor(float width)
    {
        if (_heightAt == width) return _height;
        _heightAt = width;
        return _height = Get<LayoutSize>() is { Wanted.Y: > 0 } own ? own.Wanted.Y : Get<IContent>()?.HeightFor(width) ?? _extra.Y;
    }

    // ---- what it gets

    /// <summary>Its lower left corner from its parent's, and its size.</summary>
    internal void Put(Vector2 low, Vector2 size)
    {
        Vector2 pivot = low + _pivot * size;
        if (Outer is { } outer) Object.Put(pivot - outer._pivot * outer._size);
        if (!_stale && size == _size) return;
        (_size, _stale) = (size, false);
        IArranges? layout = Get<IArranges>();
        layout?.Arrange(size);
        // Nobody may stay stale below a clean one, or his next change would stop there: so the hidden are placed too, by their anchors.
        foreach (SceneObject child in Object.Children) if (layout is null || !child.Active) child.Rect?.PutByAnchors(size);
    }
}
