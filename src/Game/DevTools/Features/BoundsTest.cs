using System.Globalization;

namespace Mirevale.DevTools.Features;

/// <summary>Shows whether two rotated boxes overlap, and their projections onto an axis along the first box. Each click rotates the second box a little further.</summary>
public class BoundsTest : FeatureTest
{
    const float Scale = 48;   // interface units per metre
    const float MarkerSize = 0.1f, LineWidth = 0.04f,   // metres
        AngleStep = 15;   // degrees

    public RotatedBounds2DValue A = new(), B = new();

    /// <summary>The diagram, which clips everything outside its area.</summary>
    public SceneObject Picture = new SceneObject("picture") { new ClipRect() }.Sized(width: 180);

    public MButton TurnButton;

    readonly List<string> messages = [];

    public class RotatedBounds2DValue
    {
        public Vector2 Position, Size;
        public float Rotation;   // degrees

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
        Vector2[] cornersA = A.Value.GetCorners(), cornersB = B.Value.GetCorners();
        Vector2 side = cornersA[1] - cornersA[0];
        DrawLine(-1000 * side, 1000 * side, Color.White);
        DrawBox(A, Palette.Mint);
        DrawBox(B, Palette.Crimson);
        AxisCollides(Vector2.Normalize(side), cornersA, cornersB);
        Intersect = A.Value.Intersects(B.Value);
        TurnButton.Text!.Text = $"Intersects: {Intersect}";
    }

    /// <summary>Draws the boxes' projections onto the axis, and returns whether they overlap.</summary>
    bool AxisCollides(Vector2 axis, Vector2[] cornersA, Vector2[] cornersB)
    {
        float[] projectedA = Project(axis, cornersA, "A", Palette.Mint), projectedB = Project(axis, cornersB, "B", Palette.Crimson);
        return projectedB.Max() >= projectedA.Min() && projectedA.Max() >= projectedB.Min();
    }

    float[] Project(Vector2 axis, Vector2[] points, string name, Color color) =>
    [
        .. points.Select(point =>
        {
            float projection = Vector2.Dot(point, axis);
            DrawLine(point, projection * axis, color.Faded(0.4f));
            DrawBox(point, new(MarkerSize), 0, color);
            DrawBox(projection * axis, new(MarkerSize), 0, color);
            messages.Add(string.Create(CultureInfo.InvariantCulture, $"{name}: {projection:F2}"));
            return projection;
        }),
    ];

    void DrawBox(RotatedBounds2DValue box, Color color) => DrawBox(box.Position, box.Size, box.Rotation, color.Faded(0.5f));

    void DrawLine(Vector2 from, Vector2 to, Color color) => DrawBox((from + to) / 2, new(Vector2.Distance(from, to), LineWidth), Geometry.AngleOf(to - from), color);

    void DrawBox(Vector2 center, Vector2 size, float angle, Color color) =>
        Picture.Add(new SceneObject("mark", default, angle) { UiRect.At(Anchor.Center, Scale * size, Scale * center), new Image { Color = color, CatchesPointer = false } });

    [Template("DevTools/Features/BoundsTest")]
    static SceneObject Build()
    {
        var test = new BoundsTest();
        return test.CreateCard([test.Picture], test.TurnButton = test.CreateButton("", test.Turn));
    }
}
