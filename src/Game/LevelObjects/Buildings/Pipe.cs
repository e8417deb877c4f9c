using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A tube that one flies through, seen cut open. Scaled, it gets wider and longer, but its walls stay as thick as they are.</summary>
public class Pipe : Component, IDyeable
{
    const int Order = -56;
    const float RingWidth = 0.16f;

    static readonly Color Steel = Color.Parse("#B6C0E6"), BackTint = Color.Parse("#8285A0"), RingTint = Color.Parse("#ACAFC8");

    /// <summary>Where its walls begin, each from one opening to the other. On the way the first lies to the left.</summary>
    public Vector2[] LeftFace, RightFace;

    /// <summary>Holds all of it. It undoes the scale, so that whatever is in it is measured in metres.</summary>
    public SceneObject Tube = new("tube", layer: "ground");

    readonly MeshVisual _back = new() { Order = Order };
    readonly LineVisual[] _rings = [Ring(), Ring()];
    readonly PipeWall _left = new(), _right = new();
    Vector2 _scale;

    public Color Color
    {
        get;
        set
        {
            field = value;
            Color steel = Dye.Apply(Steel, value);
            _back.Color = steel * BackTint;
            foreach (LineVisual ring in _rings)
                ring.Color = steel * RingTint;
            _left.Tint(steel);
            _right.Tint(steel);
        }
    } = Color.White;

    protected override void OnCreated()
    {
        Color = Color;
        _back.Mesh.SetTriangles(Polygon.Triangulate([.. LeftFace, .. RightFace.Reverse()]));
        UpdateShape();
    }

    protected override void OnStarted()
    {
        UpdateShape();
        Enabled = Game.IsMapEditor;   // where it may be scaled again
    }

    protected override void OnFrame() => UpdateShape();

    void UpdateShape()
    {
        if (_scale == Object.WorldScale)
            return;
        _scale = Object.WorldScale;
        Tube.Scale = Vector2.One / _scale;
        Vector2[] left = Array.ConvertAll(LeftFace, point => point * _scale), right = Array.ConvertAll(RightFace, point => point * _scale);
        _back.Mesh.SetVertices([.. left.Concat(right.Reverse()).Select(static point => new Vertex(point, Color.White.Packed, default))]);
        _left.Build(left, 1);
        _right.Build(right, -1);
        PlaceRing(_rings[0], left[0], right[0], left[1]);
        PlaceRing(_rings[1], left[^1], right[^1], left[^2]);
    }

    /// <summary>On the back, along an opening.</summary>
    static void PlaceRing(LineVisual ring, Vector2 left, Vector2 right, Vector2 inwards)
    {
        Vector2 shift = Geometry.Normalize(inwards - left) * RingWidth / 2;
        ring.Points = [left + shift, right + shift];
    }

    static LineVisual Ring() => new() { Order = Order, Width = RingWidth };

    [Template("Prefabs/LevelObjects/Pipe")]
    static SceneObject Straight() => Build("Pipe", [new(-2, 1), new(2, 1)], [new(-2, -1), new(2, -1)]);

    /// <summary>From the left upwards. It joins pipes that lie as far from its origin as they do from each other in a row.</summary>
    [Template("Prefabs/LevelObjects/PipeCorner")]
    static SceneObject Corner() => Build("PipeCorner", Bend(1), Bend(3));

    /// <summary>Around a point above the left opening.</summary>
    static Vector2[] Bend(float radius)
    {
        const int segments = 32;
        return [.. Enumerable.Range(0, segments + 1).Select(i => new Vector2(-2, 2) + Geometry.Direction(-90 + i * 90f / segments) * radius)];
    }

    static SceneObject Build(string name, Vector2[] left, Vector2[] right)
    {
        var pipe = new Pipe { LeftFace = left, RightFace = right };
        foreach (Component part in new Component[] { pipe._back, pipe._rings[0], pipe._rings[1], LevelParts.ImpactSound("HitMetal") })
            pipe.Tube.Add(part);
        pipe._left.AddTo(pipe.Tube);
        pipe._right.AddTo(pipe.Tube);
        return new(name) { pipe, pipe.Tube };
    }
}
