using System.Numerics;

namespace Engine;

/// <summary>Where particles begin, and in which direction they leave.</summary>
public sealed class ParticleSource
{
    readonly Func<(Vector2 Position, Vector2 Direction)> _sample;

    ParticleSource(Func<(Vector2, Vector2)> sample) => _sample = sample;

    /// <summary>In all directions.</summary>
    public static readonly ParticleSource Point = new(static () => (default, RandomDirection()));

    /// <summary>From its middle outwards.</summary>
    public static ParticleSource Circle(float radius) => new(() =>
    {
        Vector2 direction = RandomDirection();
        return (direction * radius * MathF.Sqrt(GameRandom.Between(0, 1)), direction);
    });

    /// <summary>To the right, at most half the angle up or down.</summary>
    public static ParticleSource Cone(float angle, float radius = 0) => new(() =>
        (new(0, GameRandom.Between(-radius, radius)), Geometry.Direction(GameRandom.Between(-angle / 2, angle / 2))));

    /// <summary>Upwards.</summary>
    public static ParticleSource Box(float width, float height) => new(() =>
        (new(GameRandom.Between(-width / 2, width / 2), GameRandom.Between(-height / 2, height / 2)), Vector2.UnitY));

    /// <summary>Anywhere on it, in all directions.</summary>
    public static ParticleSource On(Mesh mesh) => new(() => (mesh.RandomPoint(), RandomDirection()));

    /// <summary>From one point so that they spread in a figure: what is given for the numbers from 0 to 1 is its outline.</summary>
    public static ParticleSource Figure(Func<float, Vector2> outline)
    {
        const float goldenRatio = 0.618034f;   // by the golden ratio each falls into a wide gap between the others
        float at = 0;
        return new(() => (default, outline(at = (at + goldenRatio) % 1)));
    }

    internal (Vector2 Position, Vector2 Direction) Sample() => _sample();

    static Vector2 RandomDirection() => Geometry.Direction(GameRandom.Between(0, 360));
}
