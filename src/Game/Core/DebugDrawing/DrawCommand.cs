namespace Mirevale.Core.DebugDrawing;

/// <summary>Something that developers see for a while. By itself it shows nothing.</summary>
public class DrawCommand
{
    /// <summary>Game seconds that are left; with 0 it is seen in one frame.</summary>
    public float duration;

    public DebugDrawQueue queue;

    /// <summary>Sprites and texts are measured in units of a drawing, of which a hundred are a metre.</summary>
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
