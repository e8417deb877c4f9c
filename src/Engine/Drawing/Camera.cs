using System.Numerics;

namespace Engine;

/// <summary>Renders the world around its object to the window or a texture.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> ActiveCameras = [];
    RenderTexture? _effectInput;

    public float Size = 7;   // half the view height, in metres

    /// <summary>The minimum aspect ratio. In narrower windows, the view gets taller instead of losing width.</summary>
    public float MinAspect;

    /// <summary>How much of the extra height due to <see cref="MinAspect"/> is added at the bottom, from 0 to 1.</summary>
    public float ExtraHeightBelow = 0.5f;
    public Color Background = Color.Parse("#8ED8D4");

    /// <summary>The texture to render to, or null for the window.</summary>
    public RenderTexture? Target;

    /// <summary>Cameras with a lower order render first.</summary>
    public int Order;

    /// <summary>The post-processing shader, which samples the rendered frame as `image`.</summary>
    public Shader? Effect;

    public float Aspect => View.Size.X / View.Size.Y;

    /// <summary>The visible part of the world.</summary>
    public Box View => GetView(GetTargetSize(Target));

    /// <summary>Returns whether any active camera can see the area.</summary>
    public static bool IsInView(Box area)
    {
        foreach (Camera camera in ActiveCameras)
            if (camera.View.Overlaps(area))
                return true;
        return false;
    }

    public Vector2 ToScreen(Vector2 world) => (world - View.Low) / View.Size * GetTargetSize(Target);
    public Vector2 ToWorld(Vector2 pixel) => View.Low + pixel / GetTargetSize(Target) * View.Size;

    /// <summary>Renders once, immediately, even if the camera is inactive.</summary>
    public void Draw(RenderTexture target) => Draw(Loop.Host.Renderer, target, Visuals.GetSorted());

    /// <summary>Renders only the given visuals, once and immediately.</summary>
    public void Draw(RenderTexture target, params ReadOnlySpan<Visual> visuals) => Draw(Loop.Host.Renderer, target, Visuals.GetSorted(visuals));

    /// <summary>The width of a pixel in the current render pass, in metres. Used for soft edges.</summary>
    internal float PixelWidth { get; private set; }

    /// <summary>The visible part of the world in the current render pass.</summary>
    internal Box CurrentView { get; private set; }

    internal static IEnumerable<Camera> WindowCameras => ActiveCameras.Where(static c => c.Target is null);
    internal static Camera? FirstWindowCamera => ActiveCameras.Find(static c => c.Target is null);

    /// <summary>The matrix that transforms world positions to pixels.</summary>
    internal Matrix3x2 ToPixels => CreatePixelMatrix(View, GetTargetSize(Target));

    private protected override void OnActiveChanged(bool isActive)
    {
        if (isActive)
        {
            ActiveCameras.Add(this);
            return;
        }
        ActiveCameras.Remove(this);
        _effectInput?.Dispose();
        _effectInput = null;
    }

    static Vector2 GetTargetSize(RenderTexture? target) => target is null ? Loop.Host.Size : new(target.Width, target.Height);

    static Matrix3x2 CreatePixelMatrix(Box view, Vector2 targetSize) => Matrix3x2.CreateTranslation(-view.Low) * Matrix3x2.CreateScale(targetSize / view.Size);

    Box GetView(Vector2 targetSize)
    {
        float aspect = targetSize.X / targetSize.Y, height = 2 * Size * Math.Max(1, MinAspect / aspect), extraHeight = height - 2 * Size;
        return Box.FromCenter(Object.Position + new Vector2(0, extraHeight * (0.5f - ExtraHeightBelow)), new(height * aspect, height));
    }

    /// <summary>Renders all visuals in view. Marks them as visible even if there is no renderer, so that the game behaves the same without a window.</summary>
    void Draw(IRenderer? renderer, RenderTexture? target, ReadOnlySpan<Visual> visuals)
    {
        Vector2 targetSize = GetTargetSize(target);
        Box view = GetView(targetSize);
        (CurrentView, PixelWidth) = (view, view.Size.Y / targetSize.Y);
        renderer?.Begin(Effect is null ? target : GetEffectInput(targetSize), CreatePixelMatrix(view, targetSize), Background);
        foreach (Visual visual in visuals)
        {
            if (!visual.IsInView(view))
                continue;
            visual.IsVisible = true;
            if (renderer is not null && visual.Color.A > 0)
                Guard.Call(visual, (renderer, this), static (v, to) => ((Visual)v).Draw(to.renderer, to.Item2));
        }
        if (Effect is null || renderer is null)
            return;
        renderer.Begin(target, Matrix3x2.CreateScale(targetSize), Color.Clear);
        renderer.Use(_effectInput, Effect);
        renderer.DrawQuad(Box.Unit, Box.Unit, Matrix3x2.Identity, Color.White);
    }

    RenderTexture GetEffectInput(Vector2 targetSize)
    {
        if (_effectInput is { } current && (current.Width, current.Height) == ((int)targetSize.X, (int)targetSize.Y))
            return current;
        _effectInput?.Dispose();
        return _effectInput = new((int)targetSize.X, (int)targetSize.Y);
    }

    static void DrawAll()
    {
        ReadOnlySpan<Visual> visuals = Visuals.GetSorted();
        foreach (Visual visual in visuals)
            visual.IsVisible = false;
        ActiveCameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        Loop.Host.Renderer?.Begin(null, Matrix3x2.Identity, new Color(0, 0, 0));
        Camera? lastWindowCamera = ActiveCameras.FindLast(static c => c.Target is null);   // covers the whole window, so all other cameras that render to the window can be skipped
        foreach (Camera camera in ActiveCameras)
            if (camera.Target is not null || camera == lastWindowCamera)
                camera.Draw(Loop.Host.Renderer, camera.Target, visuals);
    }

    [AtStart]
    static void Begin()
    {
        ActiveCameras.Clear();
        Loop.AddCallback(FrameStep.Cameras, DrawAll);
    }
}
