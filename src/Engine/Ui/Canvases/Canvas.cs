using System.Numerics;

namespace Engine;

/// <summary>Shows the UI below its object, in tree order. A nested canvas is treated as ordinary content of the outer one.</summary>
public sealed class Canvas : Component
{
    Vector2 _window;
    float _factor = 1;
    CanvasVisual? _visual;

    /// <summary>Must be set before the canvas becomes active.</summary>
    public CanvasKind Kind;

    /// <summary>Canvases with a higher order are in front; ties go to the most recently activated one.</summary>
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

    /// <summary>The area that always fits into the window, in UI units. Width and height are swapped if the window's orientation differs.</summary>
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

    /// <summary>Pixels per UI unit, or 1 for a canvas in the world.</summary>
    public float Factor
    {
        get
        {
            Canvas outermost = Outermost;
            outermost.FitWindow();
            return outermost._factor;
        }
    }

    /// <summary>The camera that maps clicks to a canvas in the world. Defaults to the first one that renders to the window.</summary>
    public Camera? Camera { get => field.Exists() ? field : Camera.FirstWindowCamera; set; }

    /// <summary>Converts a window pixel to the canvas's world space.</summary>
    public Vector2 ToWorld(Vector2 pixel) => WorldCamera is { } camera ? camera.ToWorld(pixel) : pixel;

    public Vector2 ToPixel(Vector2 world) => WorldCamera is { } camera ? camera.ToScreen(world) : world;

    internal bool IsOutermost => Object.Parent?.Rect is null;

    Canvas Outermost => IsOutermost ? this : Object.Parent!.GetInParents<Canvas>()?.Outermost ?? this;
    Camera? WorldCamera => Outermost is { Kind: CanvasKind.World } outermost ? outermost.Camera : null;

    internal override void Attach(SceneObject owner)
    {
        base.Attach(owner);
        UiRect.EnsureRect(owner);
    }

    private protected override void OnActiveChanged(bool isActive)
    {
        if (isActive)
            Canvases.Add(this);
        else
            Canvases.Remove(this);
        if (Kind != CanvasKind.World)
            return;
        if (isActive)
            _visual = Object.Add(new CanvasVisual(this) { Order = Order });
        else
            _visual?.Destroy();
    }

    /// <summary>Adapts the canvas to the window size. Called before a rectangle is read, so all of them are up to date as soon as the window is resized.</summary>
    internal void FitWindow()
    {
        Vector2 window = Loop.Host.Size;
        if (Kind != CanvasKind.Screen || window == _window || window.X <= 0 || window.Y <= 0)
            return;
        _window = window;
        Vector2 reference = window.Y > window.X == Reference.Y > Reference.X ? Reference : new(Reference.Y, Reference.X);
        _factor = Math.Min(window.X / reference.X, window.Y / reference.Y);
        Object.Scale = new(_factor);
        UiRect rect = Object.Rect!;
        (rect.Pivot, rect.Shift, rect.ExtraSize) = (Anchor.Center, window / 2, window / _factor);
    }
}
