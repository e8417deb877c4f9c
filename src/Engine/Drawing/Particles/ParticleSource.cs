using System.Numerics;

namespace Engine;

/// <summary>Where particles begin, and in which direction they leave.</summary>
public sealed class ParticleSource
{
    readonly Func<(Vector2 Position, Vector2 Direction)> _any;

    ParticleSource(Func<(Vector2, Vector2)> any) => _any = any;

    /// <summary>In all directions.</summary>
    public static readonly ParticleSource Point = new(static () => (default, AnyDirection()));

    /// <summary>From its middle outwards.</summary>
    public static ParticleSource Circle(float radius) => new(() =>
    {
        Vector2 direction = AnyDirection();
        return (direction * radius * MathF.Sqrt(Dice.Between(0, 1)), direction);
    });

    /// <summary>To the right, at most half the angle up or down.</summary>
    public static ParticleSource Cone(float angle, float radius = 0) => new(() =>
        (new(0, Dice.Between(-radius, radius)), Geometry.Direction(Dice.Between(-angle / 2, angle / 2))));

    /// <summary>Upwards.</summary>
    public static ParticleSource Box(float width, float height) => new(() =>
        (new(Dice.Between(-width / 2, width / 2), Dice.Between(-height / 2, height / 2)), Vector2.UnitY));

    /// <summary>Anywhere on it, in all directions.</summary>
    public static ParticleSource On(Mesh mesh) => new(() => (mesh.AnyPoint(), AnyDirection()));

    /// <summary>From one point so that they spread in a figure: what is given for the numbers from 0 to 1 is its outline.</summary>
    public static ParticleSource Figure(Func<float, Vector2> outline)
    {
        const float evenly = 0.618034f;   // by the golden ratio each falls into a wide gap between the others
        float at = 0;
        return new(() => (default, outline(at = (at + evenly) % 1)));
    }

    internal (Vector2 Position, Vector2 Direction) Any() => _any();

    static Vector2 AnyDirection() => Geometry.Direction(Dice.Between(0, 360));
}
