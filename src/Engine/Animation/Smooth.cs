using System.Numerics;

namespace Engine;

/// <summary>
/// Moves a value towards a target like a critically damped spring, without overshooting. 'time' is roughly how long it takes. The caller keeps 'speed'
/// between calls.
/// </summary>
public static class Smooth
{
    public static float Damp(ref float speed, float from, float to, float time, float delta)
    {
        Vector2 speeds = new(speed, 0);
        float at = Damp(ref speeds, new(from, 0), new(to, 0), time, delta).X;
        speed = speeds.X;
        return at;
    }

    /// <summary>Uses the exact solution, so the frame rate doesn't matter.</summary>
    public static Vector2 Damp(ref Vector2 speed, Vector2 from, Vector2 to, float time, float delta)
    {
        float pull = 2 / MathF.Max(time, 1e-4f), remaining = MathF.Exp(-pull * delta);
        Vector2 away = from - to, push = (speed + pull * away) * delta;
        speed = (speed - pull * push) * remaining;
        return to + (away + push) * remaining;
    }
}
