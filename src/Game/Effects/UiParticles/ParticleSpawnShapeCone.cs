using Mirevale.Core.DebugDrawing;

namespace Mirevale.Effects.UiParticles;

/// <summary>A cone that opens upwards from the root. Half of the particles spawn at its base.</summary>
public class ParticleSpawnShapeCone : ParticleSpawnShape
{
    public float StartRadius;   // half the width at the base
    public float EndRadius = 300;   // half the width at the top
    public float Length = 200;

    public override ParticleSpawnData Spawn(UiRect root)
    {
        (Vector2 from, Vector2 to) = GetRay(MRandom.Range(-1f, 1f));
        return new(Vector2.Lerp(from, to, Math.Max(0, MRandom.Range(-1f, 1f))), Geometry.Normalize(to - from));
    }

    public override void Draw(UiRect root, float canvasScale)
    {
        SceneObject rootObject = root.Object;
        Vector2 center = rootObject.Position;
        MDraw.Polygon(new()
        {
            points = [.. new Vector2[] { new(-StartRadius, 0), new(-EndRadius, Length), new(EndRadius, Length), new(StartRadius, 0) }.Select(point => rootObject.ToWorld(point) - center)],
            center = center, color = Cyan,
        }).WithQueue(DebugDrawQueue.GUI);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f])
        {
            (Vector2 from, Vector2 to) = GetRay(side);
            DrawArrow(rootObject.ToWorld(Vector2.Lerp(from, to, 0.1f)), rootObject.ToWorld(Vector2.Lerp(from, to, 0.9f)), 0.075f * Vector2.Distance(from, to));
        }
    }

    /// <summary>Returns a line from the base to the top. `side` ranges from −1 for the left edge to 1 for the right edge.</summary>
    (Vector2 From, Vector2 To) GetRay(float side) => (new(side * StartRadius, 0), new(side * EndRadius, Length));
}
