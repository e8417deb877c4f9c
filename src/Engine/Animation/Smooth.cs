using System.Numerics;

namespace Engine;

/// <summary>Moves values towards a target like a critically damped spring, without overshooting.</summary>
public static class Smooth
{
    /// <summary>Returns the next value. `time` is roughly how long it takes to reach the target. Pass the same <paramref name="speed"/> variable on every call.</summary>
    public static float Damp(ref float speed, float from, float to, float time, float delta)
    {
        Vector2 speeds = new(speed, 0);
        float next = Damp(ref speeds, new(from, 0), new(to, 0), time, delta).X;
        speed = speeds.X;
        return next;
    }

    public static Vector2 Damp(ref Vector2 speed, Vector2 from, Vector2 to, float time, float delta)
    {
        float pull = 2 / MathF.Max(time, 1e-4f), decay = MathF.Exp(-pull * delta);   // the exact solution, so the frame rate doesn't matter
        Vector2 offset = from - to, push = (speed + pull * offset) * delta;
        speed = (speed - pull * push) * decay;
        return to + (offset + push) * decay;
    }
}
