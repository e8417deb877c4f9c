using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Electricity;

/// <summary>An electric arc between two points that keeps changing its path at random.</summary>
public class Arc : Component
{
    const float PathChangeInterval = 0.05f,   // seconds
        PointSpacing = 0.28f, MaxOffset = 0.2f;   // metres
    public Vector2 From, To;   // in local space
    public LineVisual[] Lines = [];   // a wide glow and a bright core along the same path
    public SceneObject[] Ends = [];

    double _nextPathChangeTime;

    protected override void OnEnabled() => _nextPathChangeTime = 0;

    protected override void OnFrame()
    {
        if (Clock.Now < _nextPathChangeTime)
            return;
        _nextPathChangeTime = Clock.Now + PathChangeInterval;
        ChangePath();
    }

    void ChangePath()
    {
        Vector2[] points = Lines[0].Points;
        Vector2 normal = Geometry.Normalize(To - From).Perpendicular(clockwise: false);
        for (int i = 0; i < points.Length; i++)
        {
            bool isEnd = i == 0 || i == points.Length - 1;
            float offset = isEnd ? 0 : (i % 2 * 2 - 1) * MRandom.Range(0.2f, 1) * MaxOffset;
            points[i] = Vector2.Lerp(From, To, i / (points.Length - 1f)) + normal * offset;
        }
        foreach (SceneObject end in Ends)
            end.LocalAngle = MRandom.Range(0, 360f);
    }

    /// <summary>Creates an arc between two points in its parent's local space.</summary>
    public static SceneObject Build(Vector2 from, Vector2 to, int order)
    {
        var points = new Vector2[Math.Max(3, (int)(Vector2.Distance(from, to) / PointSpacing))];
        var arc = new Arc
        {
            From = from, To = to,
            Lines = [new() { Points = points, Width = 0.16f, Color = Palette.Sky, Order = order }, new() { Points = points, Width = 0.06f, Color = Color.Parse("#FFF9E3"), Order = order + 1 }],
            Ends = [BuildEnd(from), BuildEnd(to)],
        };
        return new("arc") { arc, arc.Lines[0], arc.Lines[1], arc.Ends[0], arc.Ends[1] };

        SceneObject BuildEnd(Vector2 position) => new("end", position) { LevelParts.CreatePicture("FX/electricity#arc-end", order + 2) };
    }
}
