using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>A turret's searchlight. It narrows to a beam when the turret finds a target, and stops at anything a shot would hit.</summary>
public class TurretSearchlight : Component
{
    const int RayCount = 17;
    const float SearchAngle = 14;   // degrees
    const float CloseTime = 0.1f;   // seconds

    static readonly Vertex[] Vertices = new Vertex[RayCount + 1];

    public MeshVisual Light;
    public LaserBeam Beam;

    float _angle = SearchAngle, _angleVelocity;

    public Color Color { get; set; }
    public LayerSet Obstacles { get; set; }
    public bool HasTarget { get; set; }
    public bool IsAimed { get; set; }   // whether a shot would hit the target

    protected override void OnCreated()
    {
        var triangles = new ushort[(RayCount - 1) * 3];
        for (int i = 0; i < RayCount - 1; i++)
            (triangles[3 * i], triangles[3 * i + 1], triangles[3 * i + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        Light.Mesh.SetTriangles(triangles);
    }

    protected override void OnLateFrame()
    {
        _angle = DampedSpring.MoveTowards(ref _angleVelocity, _angle, HasTarget ? 0 : SearchAngle, CloseTime, Clock.Delta);
        UpdateLightCone();
        Beam.Show(HasTarget);
        if (HasTarget)
            Beam.Draw(Color, Obstacles, IsAimed);
    }

    /// <summary>Rebuilds the cone of light. The light fades with distance, which hides the end of the cone.</summary>
    void UpdateLightCone()
    {
        Light.Color = Color.Faded(0.3f);
        Vertices[0] = new(default, Color.White.Packed, default);
        for (int i = 0; i < RayCount; i++)
        {
            Vector2 direction = Geometry.Direction(_angle * (i / (RayCount - 1f) - 0.5f));
            float distance = Physics.Raycast(Object.Position, Object.ToWorld(direction) - Object.Position, Beam.maxDistance, Obstacles, out RayHit hit) ? hit.Distance : Beam.maxDistance;
            Vertices[i + 1] = new(direction * distance, Color.White.Faded(1 - distance / Beam.maxDistance).Packed, default);
        }
        Light.Mesh.SetVertices(Vertices);
    }
}
