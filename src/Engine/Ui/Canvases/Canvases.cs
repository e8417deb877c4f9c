using System.Numerics;

namespace Engine;

/// <summary>Lays out and draws all active canvases, from back to front.</summary>
static class Canvases
{
    const int MaxPasses = 8;

    static readonly List<Canvas> All = [];
    static readonly CanvasContent DrawContent = new(), HitContent = new();
    static readonly DrawBatcher Batcher = new();
    static Vector2 _window;

    /// <summary>Rectangles whose size may have changed since their components were last notified.</summary>
    public static readonly List<UiRect> Resized = [];

    [AtStart]
    static void Begin()
    {
        All.Clear();
        Resized.Clear();
        UiRect.LayoutVersion++;
        Loop.AddCallback(FrameStep.Input, CheckWindowSize);
        Loop.AddCallback(FrameStep.Layout, UpdateLayouts);
        Loop.AddCallback(FrameStep.Canvases, DrawScreen);
    }

    public static void Add(Canvas canvas)
    {
        int index = All.FindIndex(c => c.Order > canvas.Order);
        All.Insert(index < 0 ? All.Count : index, canvas);
    }

    public static bool Remove(Canvas canvas) => All.Remove(canvas);

    static void CheckWindowSize()
    {
        if (_window == Loop.Host.Size)
            return;
        _window = Loop.Host.Size;
        UiRect.LayoutVersion++;
    }

    /// <summary>
    /// Updates the layout and notifies components of their new size. Their reactions can change the layout again. If this never ends, the remaining changes
    /// wait until the next frame.
    /// </summary>
    static void UpdateLayouts()
    {
        for (int pass = 0; pass < MaxPasses; pass++)
        {
            foreach (Canvas canvas in All)
                canvas.Object.Rect!.UpdateLayout();
            if (Resized.Count == 0)
                return;
            int count = Resized.Count;
            for (int i = 0; i < count; i++)
                if (Resized[i].ConsumeResize())
                    NotifyResized(Resized[i].Object);
            Resized.RemoveRange(0, count);
        }
    }

    static void NotifyResized(SceneObject resized)
    {
        foreach (Component c in Walk.ComponentsOf(resized))
            if (c.IsActive)
                c.CallHook(Hook.RectChanged);
    }

    static void DrawScreen()
    {
        if (Loop.Host.Renderer is not { } renderer)
            return;
        renderer.Begin(null, Matrix3x2.Identity, null);
        foreach (Canvas canvas in All)
            if (canvas.Kind == CanvasKind.Screen)
                Draw(canvas, renderer, null);
    }

    /// <summary>Draws a canvas through a camera, or directly to the screen if the camera is null.</summary>
    public static void Draw(Canvas canvas, IRenderer renderer, Camera? camera)
    {
        if (!canvas.IsOutermost)
            return;
        DrawContent.Collect(canvas);
        foreach (CanvasContent.Item item in DrawContent.Items)
        {
            Box? bounds = item.Graphic.Bounds?.Transformed(item.State.Transform);
            if (bounds is { } area && item.State.Clip?.Overlaps(area) == false)
                continue;
            Batcher.Add(item, bounds);
        }
        Batcher.Draw(renderer, camera);
        renderer.Clip = null;
        Batcher.Clear();
        DrawContent.Items.Clear();
    }

    /// <summary>Finds all graphics that can receive pointer events at a pixel, frontmost first.</summary>
    public static void HitTest(Vector2 pixel, List<UiHit> hits)
    {
        hits.Clear();
        for (int i = All.Count - 1; i >= 0; i--)
            if (All[i].Kind == CanvasKind.Screen)
                HitTest(All[i], pixel, hits);
        for (int i = All.Count - 1; i >= 0; i--)
            if (All[i].Kind == CanvasKind.World)
                HitTest(All[i], pixel, hits);
    }

    static void HitTest(Canvas canvas, Vector2 pixel, List<UiHit> hits)
    {
        if (!canvas.IsOutermost)
            return;
        Vector2 point = canvas.ToWorld(pixel);
        HitContent.Collect(canvas, point);
        for (int i = HitContent.Items.Count - 1; i >= 0; i--)
        {
            (Graphic graphic, CanvasContent.InheritedState state) = HitContent.Items[i];
            if (!graphic.CatchesPointer || state.Clip is { } clip && !clip.Contains(point))
                continue;
            if (!Matrix3x2.Invert(state.Transform, out Matrix3x2 toLocal) || !graphic.Object.Rect!.Area.Contains(Vector2.Transform(point, toLocal)))
                continue;
            hits.Add(new(graphic.Object, graphic, canvas));
        }
        HitContent.Items.Clear();
    }
}
