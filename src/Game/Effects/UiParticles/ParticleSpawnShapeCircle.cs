using Mirevale.Core.DebugDrawing;

namespace Mirevale.Effects.UiParticles;

/// <summary>A ring around the root from which particles fly outwards.</summary>
public class ParticleSpawnShapeCircle : ParticleSpawnShape
{
    public float InnerRadius;
    public float OuterRadius = 300;

    public override ParticleSpawnData Spawn(UiRect root)
    {
        Vector2 position = Geometry.Direction(MRandom.Range(0f, 360f)) * MRandom.Range(InnerRadius, OuterRadius);
        return new(position, Geometry.Normalize(position));
    }

    public override void Draw(UiRect root, float canvasScale)
    {
        foreach (float radius in (ReadOnlySpan<float>)[OuterRadius, InnerRadius])
            MDraw.Circle(root.Object.Position, radius * canvasScale, Cyan).WithQueue(DebugDrawQueue.GUI);
    }
}
