namespace Mirevale.Core.DebugDrawing;

/// <summary>Something to draw for debugging. The base class draws nothing.</summary>
public class DrawCommand
{
    public float duration;   // seconds left (game time); 0 shows it for one frame

    public DebugDrawQueue queue;

    /// <summary>The size of a sprite's or text's pixel: 1 on the window, 1 cm in the scene.</summary>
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
