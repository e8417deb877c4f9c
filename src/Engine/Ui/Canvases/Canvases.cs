using System.Numerics;

namespace Engine;

/// <summary>The canvases that live, from the back to the front, and their turns in a frame.</summary>
static class Canvases
{
    const int MostRounds = 8;

    static readonly List<Canvas> All = [];
    static readonly CanvasContent Drawn = new(), Met = new();
    static readonly DrawingOrder Order = new();
    static Vector2 _window;

    /// <summary>Whose size has changed since they were last told.</summary>
    public static readonly List<UiRect> Resized = [];

    [AtStart]
    static void Begin()
    {
        All.Clear();
        Resized.Clear();
        UiRect.Changes++;
        Loop.At(FrameStep.Input, LookAtWindow);
        Loop.At(FrameStep.Layout, Settle);
        Loop.At(FrameStep.Canvases, DrawScreen);
    }

    public static void Add(Canvas canvas)
    {
        int above = All.FindIndex(c => c.Order > canvas.Order);
        All.Insert(above < 0 ? All.Count : above, canvas);
    }

    public static bool Remove(Canvas canvas) => All.Remove(canvas);

    static void LookAtWindow()
    {
        if (_window == Loop.Host.Size)
            return;
        _window = Loop.Host.Size;
        UiRect.Changes++;
    }

    /// <summary>Who is told of his new size may change others; whoever never comes to rest goes on in the next frame.</summary>
    static void Settle()
    {
        for (int round = 0; round < MostRounds; round++)
        {
            foreach (Canvas canvas in All)
                canvas.Object.Rect!.Settle();
            if (Resized.Count == 0)
                return;
            int due = Resized.Count;
            for (int i = 0; i < due; i++)
                if (Resized[i].TakeResized())
                    Tell(Resized[i].Object);
            Resized.RemoveRange(0, due);
        }
    }

    static void Tell(SceneObject resized)
    {
        foreach (Component c in Walk.Along(resized))
            if (c.IsOn)
                c.Tell(Hook.RectChanged);
    }

    static void DrawScreen()
    {
        if (Loop.Host.Painter is not { } painter)
            return;
        painter.Begin(null, Matrix3x2.Identity, null);
        foreach (Canvas canvas in All)
            if (canvas.Kind == CanvasKind.Screen)
                Draw(canvas, painter, null);
    }

    /// <summary>Through a camera, or straight onto the screen.</summary>
    public static void Draw(Canvas canvas, IPainter painter, Camera? camera)
    {
        if (!canvas.IsOutermost)
            return;
        Drawn.Read(canvas);
        foreach (CanvasContent.Item item in Drawn.Items)
        {
            Box? bounds = item.Graphic.Bounds?.Through(item.In.Place);
            if (bounds is { } area && item.In.Clip?.Overlaps(area) == false)
                continue;
            Order.Add(item, bounds);
        }
        Order.Draw(painter, camera);
        painter.Clip = null;
        Order.Clear();
        Drawn.Items.Clear();
    }

    /// <summary>Everything that catches a pointer there, the frontmost first.</summary>
    public static void Meet(Vector2 pixel, List<UiHit> hits)
    {
        hits.Clear();
        for (int i = All.Count - 1; i >= 0; i--)
            if (All[i].Kind == CanvasKind.Screen)
                Meet(All[i], pixel, hits);
        for (int i = All.Count - 1; i >= 0; i--)
            if (All[i].Kind == CanvasKind.World)
                Meet(All[i], pixel, hits);
    }

    static void Meet(Canvas canvas, Vector2 pixel, List<UiHit> hits)
    {
        if (!canvas.IsOutermost)
            return;
        Vector2 point = canvas.ToWorld(pixel);
        Met.Read(canvas, point);
        for (int i = Met.Items.Count - 1; i >= 0; i--)
        {
            (Graphic graphic, CanvasContent.Surroundings around) = Met.Items[i];
            if (!graphic.CatchesPointer || around.Clip is { } clip && !clip.Contains(point))
                continue;
            if (!Matrix3x2.Invert(around.Place, out Matrix3x2 back) || !graphic.Object.Rect!.Area.Contains(Vector2.Transform(point, back)))
                continue;
            hits.Add(new(graphic.Object, graphic, canvas));
        }
        Met.Items.Clear();
    }
}
