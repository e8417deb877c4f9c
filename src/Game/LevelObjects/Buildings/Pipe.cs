namespace Mirevale.LevelObjects.Buildings;

/// <summary>A tube that one flies through, seen cut open. Scaled, it gets wider and longer, but its walls stay as thick as they are.</summary>
public class Pipe : Component, IDyeable
{
    const int Order = -56;
    const float RingWidth = 0.16f;

    static readonly Color Steel = Color.Parse("#B6C0E6"), BackTone = Color.Parse("#8285A0"), RingTone = Color.Parse("#ACAFC8");

    /// <summary>Where its walls begin, each from one opening to the other. On the way the first lies to the left.</summary>
    public Vector2[] LeftWall, RightWall;

    readonly MeshVisual _back = new() { Order = Order, IsRim = true };
    readonly LineVisual[] _rings = [BackLine(), BackLine()];
    readonly PipeWall _left = new(), _right = new();
    Vector2 _scale;

    public Color Color
    {
        get;
        set
        {
            field = value;
            Color steel = Dye.On(Steel, value);
            _back.Color = steel * BackTone;
            foreach (LineVisual ring in _rings)
                ring.Color = steel * RingTone;
            _left.Paint(steel);
            _right.Paint(steel);
        }
    } = Color.White;

    protected override void OnCreated()
    {
        Color = Color;
        Vector2[] outline = [.. LeftWall, .. RightWall.Reverse()];
        _back.Mesh.SetVertices([.. outline.Select(static point => new Vertex(point, Color.White.Packed, default))]);
        _back.Mesh.SetTriangles(Polygon.Triangles(outline));
        Fit();
    }

    protected override void OnStarted()
    {
        Fit();
        Enabled = Game.IsMapEditor;   // where it may be scaled again
    }

    protected override void OnFrame() => Fit();

    void Fit()
    {
        if (_scale == Object.WorldScale)
            return;
        _scale = Object.WorldScale;
        _left.Build(LeftWall, 1, _scale);
        _right.Build(RightWall, -1, _scale);
        BuildRing(_rings[0], 0, 1);
        BuildRing(_rings[1], LeftWall.Length - 1, -1);
    }

    /// <summary>On the back, along an opening.</summary>
    void BuildRing(LineVisual ring, int opening, int inwards)
    {
        Vector2 shift = Geometry.Unit((LeftWall[opening + inwards] - LeftWall[opening]) * _scale) * RingWidth / 2 / _scale;
        ring.Points = [LeftWall[opening] + shift, RightWall[opening] + shift];
        ring.Width = RingWidth / MathF.Sqrt(_scale.X * _scale.Y);
    }

    static LineVisual BackLine() => new() { Order = Order, IsRim = true };

    [Template("Prefabs/LevelObjects/Pipe")]
    static SceneObject Straight() => Build("Pipe", [new(-2, 1), new(2, 1)], [new(-2, -1), new(2, -1)]);

    /// <summary>From the left upwards. It joins pipes that lie as far from its origin as they do from each other in a row.</summary>
    [Template("Prefabs/LevelObjects/PipeCorner")]
    static SceneObject Corner() => Build("PipeCorner", Bend(1), Bend(3));

    /// <summary>Around a point above the left opening.</summary>
    static Vector2[] Bend(float radius)
    {
        const int parts = 16;
        return [.. Enumerable.Range(0, parts + 1).Select(i => new Vector2(-2, 2) + Geometry.Direction(-90 + i * 90f / parts) * radius)];
    }

    static SceneObject Build(string name, Vector2[] left, Vector2[] right)
    {
        var pipe = new Pipe { LeftWall = left, RightWall = right };
        SceneObject tube = new(name, layer: "ground") { pipe, pipe._back, pipe._rings[0], pipe._rings[1], LevelParts.Knock("HitMetal") };
        pipe._left.AddTo(tube);
        pipe._right.AddTo(tube);
        return tube;
    }
}
