using System.Numerics;

namespace Engine;

/// <summary>
/// Sets the gravity and finds colliders in the world. Queries allocate nothing except the arrays they return. Don't keep results in static fields, or
/// unloaded levels will stay in memory.
/// </summary>
public static class Physics
{
    public static Vector2 Gravity
    {
        get => Simulation.World.Gravity.ToVector();
        set { Simulation.World.Gravity = value.ToSolver(); Simulation.WakeAll(); }
    }

    /// <summary>Simulates joints as precisely as during an impact, for a number of seconds. Call this for anything else that would tear figures apart.</summary>
    public static void UseFineSubsteps(float seconds) => Simulation.UseFineSubsteps((int)(seconds / Clock.Step));

    /// <summary>Finds the nearest collider a ray hits. Ignores colliders that contain its start.</summary>
    public static bool Raycast(Vector2 origin, Vector2 direction, float length, LayerSet layers, out RayHit hit)
    {
        Span<RayHit> hits = [default];
        bool hasHit = RaycastAll(origin, direction, length, layers, hits) > 0;
        hit = hits[0];
        return hasHit;
    }

    /// <summary>
    /// Finds all colliders a ray hits, nearest first, and returns how many it found. If there are too many for `hits`, keeps the nearest ones.
    /// </summary>
    public static int RaycastAll(Vector2 origin, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool includeTriggers = false) =>
        RayQuery.Find(origin, direction, length, layers, hits, includeTriggers);

    /// <summary>Finds all colliders that overlap a circle, oldest first, and returns how many it found.</summary>
    public static int OverlapCircle(Vector2 center, float radius, LayerSet layers, Span<Collider> colliders, bool includeTriggers = true) =>
        OverlapQuery.Find([center], radius, layers, colliders, includeTriggers);

    /// <summary>Returns all colliders that overlap a circle, in a new array.</summary>
    public static Collider[] OverlapCircle(Vector2 center, float radius, LayerSet layers) => OverlapQuery.FindAll([center], radius, layers);

    /// <summary>Finds all colliders that overlap a rotated box, oldest first, and returns how many it found.</summary>
    public static int OverlapBox(Vector2 center, Vector2 size, float angle, LayerSet layers, Span<Collider> colliders, bool includeTriggers = true)
    {
        Vector2 x = Geometry.Rotate(new(size.X / 2, 0), angle), y = Geometry.Rotate(new(0, size.Y / 2), angle);
        return OverlapQuery.Find([center - x - y, center + x - y, center + x + y, center - x + y], 0, layers, colliders, includeTriggers);
    }
}
