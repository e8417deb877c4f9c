using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>The light in which a turret looks around. It closes to a line on whoever is found, and ends at whatever a shot would meet.</summary>
public class TurretView : Component
{
    const int Rays = 17;

    /// <summary>In degrees.</summary>
    const float Wide = 14;

    /// <summary>In game seconds.</summary>
    const float Closing = 0.1f;

    static readonly Vertex[] Corners = new Vertex[Rays + 1];

    public MeshVisual Light;
    public LaserBeam Beam;

    float _width = Wide, _change;

    public Color Color { get; set; }
    public LayerSet Obstacles { get; set; }
    public bool HasTarget { get; set; }

    /// <summary>Its shots will hit.</summary>
    public bool IsSure { get; set; }

    protected override void OnCreated()
    {
        var triangles = new ushort[(Rays - 1) * 3];
        for (int i = 0; i < Rays - 1; i++)
            (triangles[3 * i], triangles[3 * i + 1], triangles[3 * i + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        Light.Mesh.SetTriangles(triangles);
    }

    protected override void OnLateFrame()
    {
        _width = Smooth.Damp(ref _change, _width, HasTarget ? 0 : Wide, Closing, Clock.Delta);
        Fan();
        Beam.Show(HasTarget);
        if (HasTarget)
            Beam.Draw(Color, Obstacles, IsSure);
    }

    /// <summary>It fades with the distance, so nobody sees where it ends in the air.</summary>
    void Fan()
    {
        Light.Color = Color.Faded(0.3f);
        Corners[0] = new(default, Color.White.Packed, default);
        for (int i = 0; i < Rays; i++)
        {
            Vector2 way = Geometry.Direction(_width * (i / (Rays - 1f) - 0.5f));
            float reach = Physics.Raycast(Object.Position, Object.ToWorld(way) - Object.Position, Beam.maxDistance, Obstacles, out RayHit hit) ? hit.Distance : Beam.maxDistance;
            Corners[i + 1] = new(way * reach, Color.White.Faded(1 - reach / Beam.maxDistance).Packed, default);
        }
        Light.Mesh.SetVertices(Corners);
    }
}
