using System.Numerics;

namespace Engine;

/// <summary>Follows a goal like a heavy thing on a spring that never swings over. 'time' is about how long the way takes; 'speed' is the caller's to keep.</summary>
public static class Smooth
{
    public static float Damp(ref float speed, float from, float to, float time, float delta)
    {
        Vector2 speeds = new(speed, 0);
        float at = Damp(ref speeds, new(from, 0), new(to, 0), time, delta).X;
        speed = speeds.X;
        return at;
    }

    /// <summary>The exact movement of a critically damped spring: the same on every display.</summary>
    public static Vector2 Damp(ref Vector2 speed, Vector2 from, Vector2 to, float time, float delta)
    {
        float pull = 2 / MathF.Max(time, 1e-4f), remaining = MathF.Exp(-pull * delta);
        Vector2 away = from - to, push = (speed + pull * away) * delta;
        speed = (speed - pull * push) * remaining;
        return to + (away + push) * remaining;
    }
}
