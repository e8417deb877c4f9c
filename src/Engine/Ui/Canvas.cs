using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>Over the whole window, after all cameras. World units are pixels there.</summary>
    Screen,
    /// <summary>Among the visuals, as large as its rectangle, seen and pressed through a camera.</summary>
    World,
}

/// <summary>Shows the interface that stands below its object, in the order of the tree. One below another is plain content of that one.</summary>
public sealed class Canvas : Component
{
    Vector2 _window;
    CanvasVisual? _visual;

    public CanvasKind Kind;

    /// <summary>A higher one lies in front; among equal ones the younger.</summary>
    public int Order { get; set { field = value; if (Canvases.Remove(this)) Canvases.Add(this); if (_visual is not null) _visual.Order = value; } }

    /// <summary>The size that always fits the window, in units of the rectangles inside.</summary>
    public Vector2 Reference { get; set { field = value; _window = default; } } = new(1280, 720);

    /// <summary>Pixels to a unit of the rectangles inside; 1 in the world.</summary>
    public float Factor { get { FitWindow(); return field; } private set; } = 1;

    /// <summary>Through which a canvas in the world is pressed; if null, the first one there is.</summary>
    public Camera? Camera { get => field.Exists() ? field : Scenes.First<Camera>(); set; }

    /// <summary>Where a pixel of the window lies in the world of this canvas.</summary>
    public Vector2 ToWorld(Vector2 pixel) => Kind == CanvasKind.World && Camera is { } camera ? camera.ToWorld(pixel) : pixel;

    internal Vector2 ToPixel(Vector2 world) => Kind == CanvasKind.World && Camera is { } camera ? camera.ToScreen(world) : world;

    internal override void Attach(SceneObject to)
    {
        base.Attach(to);
        UiRect.Give(to);
    }

    private protected override void OnSwitched(bool on)
    {
        if (Object.Parent?.Rect is not null) return;
        if (on) Canvases.Add(this); else Canvases.Remove(this);
        if (Kind != CanvasKind.World) return;
        if (on) _visual = Object.Add(new CanvasVisual(this) { Order = Order }); else _visual?.Destroy();
    }

    /// <summary>Asked before each read of a rectangle, so that all are right at once when the window has another size.</summary>
    internal void FitWindow()
    {
        Vector2 window = Loop.Host.Size;
        if (Kind != CanvasKind.Screen || window == _window || window.X <= 0 || window.Y <= 0) return;
        _window = window;
        Factor = Math.Min(window.X / Reference.X, window.Y / Reference.Y);
        Object.Scale = new(Factor);
        UiRect rect = Object.Rect!;
        (rect.Pivot, rect.Shift, rect.Extra) = (Spot.Center, window / 2, window / Factor);
    }
}
