using System.Numerics;

namespace Engine;

/// <summary>What a camera sees. A higher order lies in front; among equal ones the younger.</summary>
public abstract class Visual : Component
{
    static int _createdCount;
    readonly int _creationIndex = ++_createdCount;

    public Color Color = Color.White;

    /// <summary>From −10000.</summary>
    public int Order;

    /// <summary>
    /// From -1 to 2: among those of its order, a higher coat lies in front. So things that overlap can have one outline, below the faces of all, and what
    /// looks alike is drawn in one go.
    /// </summary>
    public int SubOrder;
    public Shader? Shader;

    /// <summary>Its own values for the shader. Each visual that has some costs a draw call.</summary>
    public ShaderValues? Values;

    /// <summary>In its own object's units.</summary>
    public abstract Box LocalBounds { get; }
    public Box Bounds => BoundsAt(Object.Matrix);

    /// <summary>By a camera, in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>Takes its own units to the world's, in the picture that is being drawn.</summary>
    internal Matrix3x2 WorldMatrix { get; private set; }

    internal long SortKey => (long)Order << 34 | (long)(SubOrder + 1) << 32 | (uint)_creationIndex;

    /// <summary>Its place among all visuals, kept by them.</summary>
    internal int Slot;

    internal bool IsInView(Box view)
    {
        WorldMatrix = Object.Matrix;
        return BoundsAt(WorldMatrix).Overlaps(view);
    }

    internal abstract void Draw(IRenderer renderer, Camera camera);

    private protected virtual Box BoundsAt(in Matrix3x2 transform) => LocalBounds.Transformed(transform);

    private protected override void OnActiveChanged(bool on)
    {
        if (on)
            Visuals.Add(this);
        else
            Visuals.Remove(this);
    }
}
