using Mirevale.Core.DebugDrawing;

namespace Mirevale.Effects.UiParticles;

/// <summary>Anywhere in the root's rectangle, all in one direction.</summary>
public class ParticleSpawnShapeRect : ParticleSpawnShape
{
    /// <summary>0 is to the right, 90 upwards.</summary>
    public float DirectionAngle;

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
