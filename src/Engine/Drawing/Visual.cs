using System.Numerics;

namespace Engine;

/// <summary>What a camera sees. A higher order lies in front; among equal ones the younger.</summary>
public abstract class Visual : Component
{
    public Color Color = Color.White;
    public int Order;
    public Shader? Shader;
    public Values? Values;

    /// <summary>In its own object's units.</summary>
    public abstract Box LocalBounds { get; }
    public Box Bounds
    {
        get
        {
            Box b = LocalBounds;
            return Box.Around([Object.ToWorld(b.Low), Object.ToWorld(new(b.Low.X, b.High.Y)), Object.ToWorld(b.High), Object.ToWorld(new(b.High.X, b.Low.Y))]);
        }
    }

    /// <summary>By a camera, in the last frame.</summary>
    public bool IsSeen { get; internal set; }

    internal abstract void Draw(IPainter painter, Camera camera);
}
