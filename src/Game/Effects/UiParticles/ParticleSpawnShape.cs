using Mirevale.Core.DebugDrawing;

namespace Mirevale.Effects.UiParticles;

/// <summary>Defines where particles spawn and in which direction they fly.</summary>
public abstract class ParticleSpawnShape
{
    public abstract ParticleSpawnData Spawn(UiRect root);

    /// <summary>Draws the shape's outline, for debugging.</summary>
    public abstract void Draw(UiRect root, float canvasScale);

    protected static void DrawArrow(Vector2 from, Vector2 to, float tipSize) =>
        MDraw.Line(from, to, Cyan, arrowTip: true, tipSize).WithQueue(DebugDrawQueue.GUI);

    protected static readonly Color Cyan = new(0, 1, 1);
}
