using System.Globalization;

namespace Mirevale.DevTools.Features;

/// <summary>Shows whether two turned boxes meet, and how they fall onto the line along the first one's side. Each press turns the second a little further.</summary>
public class BoundsTest : FeatureTest
{
    /// <summary>Of a metre, in points.</summary>
    const float Scale = 48;

    const float MarkerSize = 0.1f, LineWidth = 0.04f, AngleStep = 15;

    public RotatedBounds2DValue A = new(), B = new();

    /// <summary>What lies beyond it isn't seen.</summary>
    public SceneObject Picture = new SceneObject("picture") { new ClipRect() }.Sized(width: 180);

    public MButton TurnButton;

    readonly List<string> messages = [];

    public class RotatedBounds2DValue
    {
        public Vector2 Position, Size;

        /// <summary>In degrees.</summary>
        public float Rotation;

        public RotatedBounds2D Value => new(Position, Size, Rotation);
    }

    public bool Intersect { get; private set; }

    protected override void OnStarted() => Draw();

    Task<string> Turn()
    {
        B.Rotation += AngleStep;
        Draw();
        return Task.FromResult(string.Join('\n', messages.Chunk(2).Select(static pair => string.Join("  ", pair))));
    }

    void Draw()
    {
        Picture.DestroyAllChildren();
        messages.Clear();
        Vector2[] a = A.Value.GetCorners(), b = B.Value.GetCorners();
        Vector2 side = a[1] - a[0];
        DrawLine(-1000 * side, 1000 * side, Color.White);
        DrawBox(A, Palette.Mint);
        DrawBox(B, Palette.Crimson);
        AxisCollides(Vector2.Normalize(side), a, b);
        Intersect = A.Value.Intersects(B.Value);
        TurnButton.Text!.Text = $"Intersects: {Intersect}";
    }

    /// <summary>Whether both meet as seen along the line.</summary>
    bool AxisCollides(Vector2 axis, Vector2[] a, Vector2[] b)
    {
        float[] onA = Project(axis, a, "A", Palette.Mint), onB = Project(axis, b, "B", Palette.Crimson);
        return onB.Max() >= onA.Min() && onA.Max() >= onB.Min();
    }

    float[] Project(Vector2 axis, Vector2[] points, string name, Color color) =>
    [
        .. points.Select(point =>
        {
            float at = Vector2.Dot(point, axis);
            DrawLine(point, at * axis, color.Faded(0.4f));
            DrawBox(point, new(MarkerSize), 0, color);
            DrawBox(at * axis, new(MarkerSize), 0, color);
            messages.Add(string.Create(CultureInfo.InvariantCulture, $"{name}: {at:F2}"));
            return at;
        }),
    ];

    void DrawBox(RotatedBounds2DValue box, Color color) => DrawBox(box.Position, box.Size, box.Rotation, color.Faded(0.5f));

    void DrawLine(Vector2 from, Vector2 to, Color color) => DrawBox((from + to) / 2, new(Vector2.Distance(from, to), LineWidth), Geometry.AngleOf(to - from), color);

    void DrawBox(Vector2 center, Vector2 size, float angle, Color color) =>
        Picture.Add(new SceneObject("mark", default, angle) { UiRect.At(Anchor.Center, Scale * size, Scale * center), new Image { Color = color, CatchesPointer = false } });

    [Template("DevTools/Features/BoundsTest")]
    static SceneObject Template()
    {
        var test = new BoundsTest();
        return test.CreateCard([test.Picture], test.TurnButton = test.CreateButton("", test.Turn));
    }
}
