namespace Mirevale.LevelObjects.Turrets;

/// <summary>The light in which a turret sees: wide while it looks around, a line once it has found somebody. It ends at whatever a shot would meet.</summary>
public class TurretView : Component
{
    const int Rays = 17;

    /// <summary>In degrees, and how strong the light is.</summary>
    const float Wide = 14, Narrow = 0.8f, WideAlpha = 0.3f, NarrowAlpha = 0.9f;

    /// <summary>In game seconds.</summary>
    const float Narrowing = 0.12f;

    static readonly Vertex[] Corners = new Vertex[Rays + 1];

    public MeshVisual Light;

    float _width = Wide, _change;

    public Color Color { get; set; }
    public LayerSet Obstacles { get; set; }
    public float Range { get; set; }
    public bool HasTarget { get; set; }

    protected override void OnCreated()
    {
        var triangles = new ushort[(Rays - 1) * 3];
        for (int i = 0; i < Rays - 1; i++)
            (triangles[3 * i], triangles[3 * i + 1], triangles[3 * i + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        Light.Mesh.SetTriangles(triangles);
    }

    /// <summary>It fades with the distance, so nobody sees where it ends in the air.</summary>
    protected override void OnLateFrame()
    {
        _width = Smooth.Damp(ref _change, _width, HasTarget ? Narrow : Wide, Narrowing, Clock.Delta);
        Light.Color = Color.Faded(float.Lerp(NarrowAlpha, WideAlpha, _width / Wide));
        Corners[0] = new(default, Color.White.Packed, default);
        for (int i = 0; i < Rays; i++)
        {
            Vector2 way = Geometry.Direction(_width * (i / (Rays - 1f) - 0.5f));
            float reach = Physics.Ray(Object.Position, Object.ToWorld(way) - Object.Position, Range, Obstacles, out RayHit hit) ? hit.Distance : Range;
            Corners[i + 1] = new(way * reach, Color.White.Faded(1 - reach / Range).Packed, default);
        }
        Light.Mesh.SetVertices(Corners);
    }
}
