using System.Numerics;

namespace Engine;

/// <summary>Determines where particles start and in which direction they fly.</summary>
public sealed class ParticleSource
{
    readonly Func<(Vector2 Position, Vector2 Direction)> _sample;

    ParticleSource(Func<(Vector2, Vector2)> sample) => _sample = sample;

    /// <summary>Emits particles from a single point in all directions.</summary>
    public static readonly ParticleSource Point = new(static () => (default, GetRandomDirection()));

    /// <summary>Emits particles from anywhere in a circle, away from its centre.</summary>
    public static ParticleSource Circle(float radius) => new(() =>
    {
        Vector2 direction = GetRandomDirection();
        return (direction * radius * MathF.Sqrt(GameRandom.Between(0, 1)), direction);
    });

    /// <summary>Emits particles to the right, spread over the given angle in degrees.</summary>
    public static ParticleSource Cone(float angle, float radius = 0) => new(() =>
        (new(0, GameRandom.Between(-radius, radius)), Geometry.Direction(GameRandom.Between(-angle / 2, angle / 2))));

    /// <summary>Emits particles upwards from anywhere in a box.</summary>
    public static ParticleSource Box(float width, float height) => new(() =>
        (new(GameRandom.Between(-width / 2, width / 2), GameRandom.Between(-height / 2, height / 2)), Vector2.UnitY));

    /// <summary>Emits particles from anywhere on a mesh, in all directions.</summary>
    public static ParticleSource On(Mesh mesh) => new(() => (mesh.GetRandomPoint(), GetRandomDirection()));

    /// <summary>
    /// Emits particles from a single point so that they spread into a shape. `outline` returns a point on the shape's outline for each value from 0 to 1.
    /// </summary>
    public static ParticleSource Outline(Func<float, Vector2> outline)
    {
        const float goldenRatio = 0.618034f;   // golden-ratio steps place each particle in a wide gap between the others
        float position = 0;
        return new(() => (default, outline(position = (position + goldenRatio) % 1)));
    }

    internal (Vector2 Position, Vector2 Direction) Sample() => _sample();

    static Vector2 GetRandomDirection() => Geometry.Direction(GameRandom.Between(0, 360));
}
