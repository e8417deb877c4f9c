using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Casts rays through the solver's tree. The solver's own ray cast allocates.</summary>
static class RayQuery
{
    const float MaxLength = 10_000, Continue = -1;

    static readonly BroadPhaseRayCastCallback OnCandidate = AddIfHit;
    static readonly List<RayHit> Found = [];
    static Vector2 _from;
    static float _length;
    static LayerSet _layers;
    static bool _triggers;
    static int _maxCount;

    public static int Find(Vector2 from, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool triggers)
    {
        Simulation.Sync();
        direction = Geometry.Normalize(direction);
        _from = from;
        _length = MathF.Min(length, MaxLength);
        _layers = layers;
        _triggers = triggers;
        _maxCount = hits.Length;
        if (direction == default || _length <= 0 || _maxCount == 0)
            return 0;
        var ray = new RayCastInput { Point1 = from.ToSolver(), Point2 = (from + direction * _length).ToSolver(), MaxFraction = 1 };
        Simulation.Tree.RayCast(OnCandidate, ref ray);
        int count = Found.Count;
        Found.CopyTo(hits);
        Found.Clear();
        return count;
    }

    /// <summary>Returns the fraction of the ray beyond which hits no longer matter.</summary>
    static float AddIfHit(ref RayCastInput ray, int proxy)
    {
        FixtureProxy part = Simulation.Tree.GetProxy(proxy);
        var collider = (Collider)part.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_triggers)
            return Continue;
        if (!part.Fixture.RayCast(out RayCastOutput hit, ref ray, part.ChildIndex) || collider.IgnoresRayFrom(_from))
            return Continue;
        Insert(new(collider, (ray.Point1 + hit.Fraction * (ray.Point2 - ray.Point1)).ToVector(), hit.Normal.ToVector(), hit.Fraction * _length));
        return Found.Count < _maxCount ? Continue : Found[^1].Distance / _length;
    }

    /// <summary>Keeps only the nearest hit on each collider, because a ray can hit several of its pieces.</summary>
    static void Insert(RayHit hit)
    {
        int at = Found.Count;
        for (int i = Found.Count - 1; i >= 0; i--)
        {
            if (Found[i].Distance > hit.Distance)
                at = i;
            if (Found[i].Collider != hit.Collider)
                continue;
            if (at > i)
                return;
            Found.RemoveAt(i);
        }
        Found.Insert(at, hit);
        if (Found.Count > _maxCount)
            Found.RemoveAt(_maxCount);
    }
}
