using Mirevale.Core.DebugDrawing;

namespace Mirevale.Effects.UiParticles;

/// <summary>The root's rectangle, from which all particles fly in the same direction.</summary>
public class ParticleSpawnShapeRect : ParticleSpawnShape
{
    public float DirectionAngle;   // degrees; 0 is right, 90 is up

    public override ParticleSpawnData Spawn(UiRect root)
    {
        Box area = root.Rect;
        return new(new(MRandom.Range(area.Low.X, area.High.X), MRandom.Range(area.Low.Y, area.High.Y)), Direction);
    }

    public override void Draw(UiRect root, float canvasScale)
    {
        Vector2 center = root.Object.Position, size = root.Size * canvasScale;
        float length = Math.Min(size.X, size.Y) / 2;
        MDraw.Box(center, size, root.Object.Angle, Cyan).WithQueue(DebugDrawQueue.GUI);
        DrawArrow(center, center + Direction * length, length / 10);
    }

    Vector2 Direction => Geometry.Direction(DirectionAngle);
}
