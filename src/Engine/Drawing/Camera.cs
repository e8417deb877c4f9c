using System.Numerics;

namespace Engine;

/// <summary>Looks at the world from its object's place.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> ActiveCameras = [];
    TargetTexture? _effectInput;

    /// <summary>Half the height of what it sees.</summary>
    public float Size = 7;

    /// <summary>In a window that is narrower than this, it sees more above and below, and no less at the sides.</summary>
    public float MinAspect;

    /// <summary>How much of what it then sees more lies below.</summary>
    public float FractionBelow = 0.5f;
    public Color Background = Color.Parse("#8ED8D4");

    /// <summary>What it draws into; null for the window.</summary>
    public TargetTexture? Target;

    /// <summary>Lower ones draw first.</summary>
    public int Order;

    /// <summary>Over the finished picture, which it gets as 'image'.</summary>
    public Shader? Effect;

    public float Aspect => View.Size.X / View.Size.Y;

    /// <summary>What it sees of the world.</summary>
    public Box View => ViewOn(PixelsOf(Target));

    /// <summary>Whether any camera that is on looks at some of it.</summary>
    public static bool Sees(Box area)
    {
        foreach (Camera camera in ActiveCameras)
            if (camera.View.Overlaps(area))
                return true;
        return false;
    }

    public Vector2 ToScreen(Vector2 world) => (world - View.Low) / View.Size * PixelsOf(Target);
    public Vector2 ToWorld(Vector2 pixel) => View.Low + pixel / PixelsOf(Target) * View.Size;

    /// <summary>One picture, now, also while the camera is off.</summary>
    public void Draw(TargetTexture target) => Draw(Loop.Host.Renderer, target, Visuals.Sorted());

    /// <summary>One picture of nothing else.</summary>
    public void Draw(TargetTexture target, params ReadOnlySpan<Visual> only) => Draw(Loop.Host.Renderer, target, Visuals.Sorted(only));

    /// <summary>How wide a pixel is in the world, in the picture that is being drawn: for soft edges.</summary>
    internal float PixelWidth { get; private set; }

    /// <summary>What it sees of the world in that picture.</summary>
    internal Box CurrentView { get; private set; }

    internal static IEnumerable<Camera> WindowCameras => ActiveCameras.Where(static c => c.Target is null);
    internal static Camera? FirstOnWindow => ActiveCameras.Find(static c => c.Target is null);

    /// <summary>Takes points of the world to pixels.</summary>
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

    /// <summary>Who is seen doesn't depend on whether there is a painter, or a run without a window would take another course.</summary>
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
        Camera? last = ActiveCameras.FindLast(static c => c.Target is null);   // it covers the window, whatever others have drawn there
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
