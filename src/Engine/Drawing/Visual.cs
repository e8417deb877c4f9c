using System.Numerics;

namespace Engine;

/// <summary>What a camera sees. A higher order lies in front; among equal ones the younger.</summary>
public abstract class Visual : Component
{
    static int _made;
    readonly int _age = ++_made;

    public Color Color = Color.White;

    /// <summary>From −10000.</summary>
    public int Order;

    /// <summary>Behind all others of its order: where such things overlap, the rims of all lie below the faces of all, and they have one outline.</summary>
    public bool IsRim;
    public Shader? Shader;

    /// <summary>Its own values for the shader. Each visual that has some costs a draw call.</summary>
    public Values? Values;

    /// <summary>In its own object's units.</summary>
    public abstract Box LocalBounds { get; }
    public Box Bounds => BoundsAt(Object.Matrix);

    /// <summary>By a camera, in the last frame.</summary>
    public bool IsSeen { get; internal set; }

    /// <summary>Takes its own units to the world's, in the picture that is being drawn.</summary>
    internal Matrix3x2 Place { get; private set; }

    internal long Rank => (long)Order << 33 | (IsRim ? 0 : 1L << 32) | (uint)_age;

    /// <summary>Its place among all visuals, kept by them.</summary>
    internal int Slot;

    internal bool StandsIn(Box view)
    {
        Place = Object.Matrix;
        return BoundsAt(Place).Overlaps(view);
    }

    internal abstract void Draw(IPainter painter, Camera camera);

    private protected virtual Box BoundsAt(in Matrix3x2 place) => LocalBounds.Through(place);

    private protected override void OnSwitched(bool on)
    {
        if (on)
            Visuals.Join(this);
        else
            Visuals.Leave(this);
    }
}
