using System.Numerics;

namespace Engine;

/// <summary>The base class of everything cameras render.</summary>
public abstract class Visual : Component
{
    static int _createdCount;
    int _creationIndex = ++_createdCount;

    public Color Color = Color.White;

    /// <summary>Visuals with a higher order are drawn in front. If the order is the same, newer visuals are in front of older ones.</summary>
    public int Order;

    /// <summary>
    /// The drawing order among visuals with the same <see cref="Order"/>, from −1 to 2. Lets overlapping parts share a single outline behind them, and improves
    /// batching.
    /// </summary>
    public int SubOrder;
    public Shader? Shader;

    /// <summary>Shader values for this visual only. Every visual with its own values costs a draw call.</summary>
    public ShaderValues? Values;

    public abstract Box LocalBounds { get; }
    public Box Bounds => ComputeBounds(Object.Matrix);

    /// <summary>Whether the visual was in any camera's view in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>The matrix from local to world space, cached for the current render pass.</summary>
    internal Matrix3x2 WorldMatrix { get; private set; }

    internal long SortKey => (long)Order << 34 | (long)(SubOrder + 1) << 32 | (uint)_creationIndex;

    /// <summary>The visual's index in the list of active visuals.</summary>
    internal int Slot;

    /// <summary>Draws these visuals in front of all others with the same order, as if they were new. Doesn't change their order among themselves.</summary>
    public static void BringToFront(IEnumerable<Visual> visuals)
    {
        foreach (Visual visual in visuals.OrderBy(static visual => visual._creationIndex).ToList())
            visual._creationIndex = ++_createdCount;
    }

    internal bool IsInView(Box view)
    {
        WorldMatrix = Object.Matrix;
        return ComputeBounds(WorldMatrix).Overlaps(view);
    }

    internal abstract void Draw(IRenderer renderer, Camera camera);

    private protected virtual Box ComputeBounds(in Matrix3x2 transform) => LocalBounds.Transformed(transform);

    private protected override void OnActiveChanged(bool isActive)
    {
        if (isActive)
            Visuals.Add(this);
        else
            Visuals.Remove(this);
    }
}
