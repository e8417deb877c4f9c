using System.Numerics;

namespace Engine;

/// <summary>A single particle. Size and Color are its initial values, before the curves over its lifetime are applied.</summary>
public struct Particle
{
    public Vector2 Position, Velocity, Size;
    public Color Color;

    /// <summary>Both are in seconds. The particle disappears when its age reaches its lifetime.</summary>
    public float Age, Lifetime;

    public float Angle, Spin;   // degrees, degrees per second

    /// <summary>A random number that identifies the particle.</summary>
    public uint Seed;
}
