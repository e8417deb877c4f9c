using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A pipe to fly through, shown cut open. Scaling makes it wider and longer, but doesn't thicken its walls.</summary>
public class Pipe : Component, IDyeable
{
    const int Order = -56;
    const float RingWidth = 0.16f;

    static readonly Color Steel = Color.Parse("#B6C0E6"), BackTint = Color.Parse("#8285A0"), RingTint = Color.Parse("#ACAFC8");

    /// <summary>The inner faces of the walls, from the first opening to the second. Left and right are relative to that direction.</summary>
    public Vector2[] LeftFace, RightFace;

    /// <summary>The parent of all the pipe's parts. Cancels out the pipe's scale, so its children are measured in metres.</summary>
    public SceneObject Tube = new("tube", layer: "ground");

    readonly MeshVisual _back = new() { Order = Order };
    readonly LineVisual[] _rings = [CreateRing(), CreateRing()];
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
        Enabled = Game.IsMapEditor;   // pipes are only resized in the map editor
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

    /// <summary>Places a ring on the back wall of the pipe, just inside an opening.</summary>
    static void PlaceRing(LineVisual ring, Vector2 left, Vector2 right, Vector2 innerLeft)
    {
        Vector2 shift = Geometry.Normalize(innerLeft - left) * RingWidth / 2;
        ring.Points = [left + shift, right + shift];
    }

    static LineVisual CreateRing() => new() { Order = Order, Width = RingWidth };

    [Template("Prefabs/LevelObjects/Pipe")]
    static SceneObject BuildStraight() => Build("Pipe", [new(-2, 1), new(2, 1)], [new(-2, -1), new(2, -1)]);

    /// <summary>Creates a 90° bend from the left to the top. It fits the same 4 m grid as straight pipes.</summary>
    [Template("Prefabs/LevelObjects/PipeCorner")]
    static SceneObject BuildCorner() => Build("PipeCorner", GetBendPoints(1), GetBendPoints(3));

    /// <summary>Returns a quarter circle from the left opening to the top one.</summary>
    static Vector2[] GetBendPoints(float radius)
    {
        const int segments = 32;
        return [.. Enumerable.Range(0, segments + 1).Select(i => new Vector2(-2, 2) + Geometry.Direction(-90 + i * 90f / segments) * radius)];
    }

    static SceneObject Build(string name, Vector2[] left, Vector2[] right)
    {
        var pipe = new Pipe { LeftFace = left, RightFace = right };
        foreach (Component component in new Component[] { pipe._back, pipe._rings[0], pipe._rings[1], LevelParts.CreateImpactSound("HitMetal") })
            pipe.Tube.Add(component);
        pipe._left.AddTo(pipe.Tube);
        pipe._right.AddTo(pipe.Tube);
        return new(name) { pipe, pipe.Tube };
    }
}
