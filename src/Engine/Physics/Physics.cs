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

    /// <summary>Simulates joints as precisely as during an impact, for a number of seconds. Use it for anything else that would tear figures apart.</summary>
    public static void UseFineSubsteps(float seconds) => Simulation.UseFineSubsteps((int)(seconds / Clock.Step));

    /// <summary>Finds the nearest hit. Ignores colliders that contain the start of the ray.</summary>
    public static bool Raycast(Vector2 from, Vector2 direction, float length, LayerSet layers, out RayHit hit)
    {
        Span<RayHit> hits = [default];
        bool any = RaycastAll(from, direction, length, layers, hits) > 0;
        hit = hits[0];
        return any;
    }

    /// <summary>Finds each collider once, nearest first, and returns the number of hits. If there are too many for 'hits', keeps the nearest ones.</summary>
    public static int RaycastAll(Vector2 from, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool triggers = false) =>
        RayQuery.Find(from, direction, length, layers, hits, triggers);

    /// <summary>Finds each collider once, oldest first, and returns how many it found.</summary>
    public static int OverlapCircle(Vector2 center, float radius, LayerSet layers, Span<Collider> colliders, bool triggers = true) =>
        OverlapQuery.Find([center], radius, layers, colliders, triggers);

    /// <summary>Returns all overlapping colliders in a new array.</summary>
    public static Collider[] OverlapCircle(Vector2 center, float radius, LayerSet layers) => OverlapQuery.FindAll([center], radius, layers);

    /// <summary>Finds each collider once, oldest first, and returns how many it found.</summary>
    public static int OverlapBox(Vector2 center, Vector2 size, float angle, LayerSet layers, Span<Collider> colliders, bool triggers = true)
    {
        Vector2 x = Geometry.Rotate(new(size.X / 2, 0), angle), y = Geometry.Rotate(new(0, size.Y / 2), angle);
        return OverlapQuery.Find([center - x - y, center + x - y, center + x + y, center - x + y], 0, layers, colliders, triggers);
    }
}
