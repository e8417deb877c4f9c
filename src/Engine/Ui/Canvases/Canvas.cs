using System.Numerics;

namespace Engine;

/// <summary>Shows the interface that stands below its object, in the order of the tree. One below another is plain content of that one.</summary>
public sealed class Canvas : Component
{
    Vector2 _window;
    float _factor = 1;
    CanvasVisual? _visual;

    /// <summary>Set before it lives.</summary>
    public CanvasKind Kind;

    /// <summary>A higher one lies in front; among equal ones the younger.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (Canvases.Remove(this))
                Canvases.Add(this);
            _visual?.Order = value;
        }
    }

    /// <summary>The size that always fits the window, in units of the rectangles inside; in an upright window it stands upright too.</summary>
    public Vector2 Reference
    {
        get;
        set
        {
            field = value;
            _window = default;
            UiRect.LayoutVersion++;
        }
    } = new(1280, 720);

    /// <summary>Pixels to a unit of the rectangles inside; 1 in the world.</summary>
    public float Factor
    {
        get
        {
            Canvas outermost = Outermost;
            outermost.FitWindow();
            return outermost._factor;
        }
    }

    /// <summary>Through which a canvas in the world is pressed: if none is set, the first that shows the window's picture.</summary>
    public Camera? Camera { get => field.Exists() ? field : Camera.FirstOnWindow; set; }

    /// <summary>Where a pixel of the window lies in the world of this canvas.</summary>
    public Vector2 ToWorld(Vector2 pixel) => WorldCamera is { } eye ? eye.ToWorld(pixel) : pixel;

    public Vector2 ToPixel(Vector2 world) => WorldCamera is { } eye ? eye.ToScreen(world) : world;

    internal bool IsOutermost => Object.Parent?.Rect is null;

    Canvas Outermost => IsOutermost ? this : Object.Parent!.GetInParents<Canvas>()?.Outermost ?? this;
    Camera? WorldCamera => Outermost is { Kind: CanvasKind.World } outermost ? outermost.Camera : null;

    internal override void Attach(SceneObject to)
    {
        base.Attach(to);
        UiRect.EnsureRect(to);
    }

    private protected override void OnActiveChanged(bool on)
    {
        if (on)
            Canvases.Add(this);
        else
            Canvases.Remove(this);
        if (Kind != CanvasKind.World)
            return;
        if (on)
            _visual = Object.Add(new CanvasVisual(this) { Order = Order });
        else
            _visual?.Destroy();
    }

    /// <summary>Asked before a rectangle is read, so that all are right at once when the window has another size.</summary>
    internal void FitWindow()
    {
        Vector2 window = Loop.Host.Size;
        if (Kind != CanvasKind.Screen || window == _window || window.X <= 0 || window.Y <= 0)
            return;
        _window = window;
        Vector2 fits = window.Y > window.X == Reference.Y > Reference.X ? Reference : new(Reference.Y, Reference.X);
        _factor = Math.Min(window.X / fits.X, window.Y / fits.Y);
        Object.Scale = new(_factor);
        UiRect rect = Object.Rect!;
        (rect.Pivot, rect.Shift, rect.Extra) = (Anchor.Center, window / 2, window / _factor);
    }
}
