using System.Numerics;

namespace Engine;

/// <summary>Renders the world around its object to the window or a texture.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> ActiveCameras = [];
    TargetTexture? _effectInput;

    public float Size = 7;   // half the view height, in metres

    /// <summary>The minimum aspect ratio. In narrower windows, the view gets taller instead of losing width.</summary>
    public float MinAspect;

    /// <summary>The fraction of that extra height added at the bottom.</summary>
    public float FractionBelow = 0.5f;
    public Color Background = Color.Parse("#8ED8D4");

    /// <summary>The texture to render to, or null for the window.</summary>
    public TargetTexture? Target;

    /// <summary>Cameras with a lower order render first.</summary>
    public int Order;

    /// <summary>The post-processing shader, which reads the rendered frame as 'image'.</summary>
    public Shader? Effect;

    public float Aspect => View.Size.X / View.Size.Y;

    /// <summary>The visible part of the world.</summary>
    public Box View => ViewOn(PixelsOf(Target));

    /// <summary>Returns whether any active camera can see the area.</summary>
    public static bool Sees(Box area)
    {
        foreach (Camera camera in ActiveCameras)
            if (camera.View.Overlaps(area))
                return true;
        return false;
    }

    public Vector2 ToScreen(Vector2 world) => (world - View.Low) / View.Size * PixelsOf(Target);
    public Vector2 ToWorld(Vector2 pixel) => View.Low + pixel / PixelsOf(Target) * View.Size;

    /// <summary>Renders once, immediately, even if the camera is inactive.</summary>
    public void Draw(TargetTexture target) => Draw(Loop.Host.Renderer, target, Visuals.Sorted());

    /// <summary>Renders only the given visuals, once and immediately.</summary>
    public void Draw(TargetTexture target, params ReadOnlySpan<Visual> only) => Draw(Loop.Host.Renderer, target, Visuals.Sorted(only));

    /// <summary>The width of a pixel in the current render pass, in metres. Used for soft edges.</summary>
    internal float PixelWidth { get; private set; }

    /// <summary>The visible part of the world in the current render pass.</summary>
    internal Box CurrentView { get; private set; }

    internal static IEnumerable<Camera> WindowCameras => ActiveCameras.Where(static c => c.Target is null);
    internal static Camera? FirstOnWindow => ActiveCameras.Find(static c => c.Target is null);

    /// <summary>Transforms world positions to pixels.</summary>
    internal Matrix3x2 ToPixels => ToPixelsOf(View, PixelsOf(Target));

    private protected override void OnActiveChanged(bool on)
    {
        if (on)
        {
            ActiveCameras.Add(this);
            return;
        }
        ActiveCameras.Remove(this);
        _effectInput?.Dispose();
        _effectInput = null;
    }

    static Vector2 PixelsOf(TargetTexture? target) => target is null ? Loop.Host.Size : new(target.Width, target.Height);

    static Matrix3x2 ToPixelsOf(Box view, Vector2 pixels) => Matrix3x2.CreateTranslation(-view.Low) * Matrix3x2.CreateScale(pixels / view.Size);

    Box ViewOn(Vector2 pixels)
    {
        float aspect = pixels.X / pixels.Y, height = 2 * Size * Math.Max(1, MinAspect / aspect), more = height - 2 * Size;
        return Box.FromCenter(Object.Position + new Vector2(0, more * (0.5f - FractionBelow)), new(height * aspect, height));
    }

    /// <summary>Updates visibility even without a renderer, so the game behaves the same when it runs without a window.</summary>
    void Draw(IRenderer? painter, TargetTexture? target, ReadOnlySpan<Visual> visuals)
    {
        Vector2 pixels = PixelsOf(target);
        Box view = ViewOn(pixels);
        (CurrentView, PixelWidth) = (view, view.Size.Y / pixels.Y);
        painter?.Begin(Effect is null ? target : GetEffectInput(pixels), ToPixelsOf(view, pixels), Background);
        foreach (Visual visual in visuals)
        {
            if (!visual.IsInView(view))
                continue;
            visual.IsVisible = true;
            if (painter is not null && visual.Color.A > 0)
                Guard.Call(visual, (painter, this), static (v, to) => ((Visual)v).Draw(to.painter, to.Item2));
        }
        if (Effect is null || painter is null)
            return;
        painter.Begin(target, Matrix3x2.CreateScale(pixels), Color.Clear);
        painter.Use(_effectInput, Effect);
        painter.DrawQuad(Box.Unit, Box.Unit, Matrix3x2.Identity, Color.White);
    }

    TargetTexture GetEffectInput(Vector2 pixels)
    {
        if (_effectInput is { } old && (old.Width, old.Height) == ((int)pixels.X, (int)pixels.Y))
            return old;
        _effectInput?.Dispose();
        return _effectInput = new((int)pixels.X, (int)pixels.Y);
    }

    static void DrawAll()
    {
        ReadOnlySpan<Visual> visuals = Visuals.Sorted();
        foreach (Visual visual in visuals)
            visual.IsVisible = false;
        ActiveCameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        Loop.Host.Renderer?.Begin(null, Matrix3x2.Identity, new Color(0, 0, 0));
        Camera? last = ActiveCameras.FindLast(static c => c.Target is null);   // covers the whole window, so the others can be skipped
        foreach (Camera camera in ActiveCameras)
            if (camera.Target is not null || camera == last)
                camera.Draw(Loop.Host.Renderer, camera.Target, visuals);
    }

    [AtStart]
    static void Begin()
    {
        ActiveCameras.Clear();
        Loop.At(FrameStep.Cameras, DrawAll);
    }
}
