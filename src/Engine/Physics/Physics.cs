using System.Numerics;

namespace Engine;

/// <summary>Gravity, and the questions that can be asked of the world of bodies. They allocate nothing that they don't give. Whoever keeps their answers in a static field keeps levels that are gone.</summary>
public static class Physics
{
    public static Vector2 Gravity
    {
        get => Simulation.World.Gravity.ToVector();
        set { Simulation.World.Gravity = value.ToSolver(); Simulation.WakeAll(); }
    }

    /// <summary>Looks at all joints as closely as in an impact, for so many seconds: for whoever is torn at by something else.</summary>
    public static void UseFineSubsteps(float seconds) => Simulation.UseFineSubsteps((int)(seconds / Clock.Step));

    /// <summary>The nearest hit. A ray doesn't see a collider that it starts in.</summary>
    public static bool Raycast(Vector2 from, Vector2 direction, float length, LayerSet layers, out RayHit hit)
    {
        Span<RayHit> hits = [default];
        bool any = RaycastAll(from, direction, length, layers, hits) > 0;
        hit = hits[0];
        return any;
    }

    /// <summary>Each collider once, the nearest first; if the hits don't all fit in, the nearest do. Gives their number.</summary>
    public static int RaycastAll(Vector2 from, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool triggers = false) =>
        RayQuery.Find(from, direction, length, layers, hits, triggers);

    /// <summary>Each collider once, the oldest first. Gives their number.</summary>
    public static int OverlapCircle(Vector2 center, float radius, LayerSet layers, Span<Collider> colliders, bool triggers = true) =>
        OverlapQuery.Find([center], radius, layers, colliders, triggers);

    /// <summary>All of them, in an array that is new each time.</summary>
    public static Collider[] OverlapCircle(Vector2 center, float radius, LayerSet layers) => OverlapQuery.FindAll([center], radius, layers);

    /// <summary>Each collider once, the oldest first. Gives their number.</summary>
    public static int OverlapBox(Vector2 center, Vector2 size, float angle, LayerSet layers, Span<Collider> colliders, bool triggers = true)
    {
        Vector2 x = Geometry.Rotate(new(size.X / 2, 0), angle), y = Geometry.Rotate(new(0, size.Y / 2), angle);
        return OverlapQuery.Find([center - x - y, center + x - y, center + x + y, center - x + y], 0, layers, colliders, triggers);
    }
}
