namespace Mirevale.Core.DebugDrawing;

/// <summary>A shape or text drawn for debugging. The base class draws nothing.</summary>
public class DrawCommand
{
    public float duration;   // seconds left, game time; 0 for a single frame
    public DebugDrawQueue queue;

    /// <summary>The size of a sprite or text pixel: 1 pixel in the window, 1 cm in the scene.</summary>
    protected float Unit => queue == DebugDrawQueue.GUI ? 1 : 0.01f;

    public DrawCommand WithDuration(float duration)
    {
        this.duration = duration;
        return this;
    }

    public DrawCommand WithQueue(DebugDrawQueue queue)
    {
        this.queue = queue;
        return this;
    }

    public virtual void Draw(DebugDraw pen)
    {
    }
}
