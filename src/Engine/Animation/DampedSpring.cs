using System.Numerics;

namespace Engine;

/// <summary>Moves values towards a target like a critically damped spring, without overshooting.</summary>
public static class DampedSpring
{
    /// <summary>Returns the next value. `time` is roughly how long it takes to reach the target. Pass the same <paramref name="velocity"/> variable on every call.</summary>
    public static float MoveTowards(ref float velocity, float from, float to, float time, float delta)
    {
        Vector2 velocities = new(velocity, 0);
        float next = MoveTowards(ref velocities, new(from, 0), new(to, 0), time, delta).X;
        velocity = velocities.X;
        return next;
    }

    public static Vector2 MoveTowards(ref Vector2 velocity, Vector2 from, Vector2 to, float time, float delta)
    {
        float pull = 2 / MathF.Max(time, 1e-4f), decay = MathF.Exp(-pull * delta);   // the exact solution, so the frame rate doesn't matter
        Vector2 offset = from - to, push = (velocity + pull * offset) * delta;
        velocity = (velocity - pull * push) * decay;
        return to + (offset + push) * decay;
    }
}
