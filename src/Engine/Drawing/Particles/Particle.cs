using System.Numerics;

namespace Engine;

/// <summary>One of many. Size and colour are those it began with: curves over its life come on top.</summary>
public struct Particle
{
    public Vector2 Position, Velocity, Size;
    public Color Color;

    /// <summary>In seconds; once its age reaches its life, it is gone.</summary>
    public float Age, Lifetime;

    /// <summary>In degrees, and degrees a second.</summary>
    public float Angle, Spin;

    /// <summary>Its own, to know it again.</summary>
    public uint Seed;
}
