using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Casts rays through the solver's tree. Unlike the solver's own ray cast, this one doesn't allocate.</summary>
static class RayQuery
{
    const float MaxLength = 10_000, Continue = -1;

    static readonly BroadPhaseRayCastCallback OnCandidate = AddIfHit;
    static readonly List<RayHit> Found = [];
    static Vector2 _from;
    static float _length;
    static LayerSet _layers;
    static bool _includeTriggers;
    static int _maxCount;

    public static int Find(Vector2 origin, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool includeTriggers)
    {
        Simulation.Sync();
        direction = Geometry.Normalize(direction);
        _from = origin;
        _length = MathF.Min(length, MaxLength);
        _layers = layers;
        _includeTriggers = includeTriggers;
        _maxCount = hits.Length;
        if (direction == default || _length <= 0 || _maxCount == 0)
            return 0;
        var ray = new RayCastInput { Point1 = origin.ToSolver(), Point2 = (origin + direction * _length).ToSolver(), MaxFraction = 1 };
        Simulation.BroadPhase.RayCast(OnCandidate, ref ray);
        int count = Found.Count;
        Found.CopyTo(hits);
        Found.Clear();
        return count;
    }

    /// <summary>Adds a collider if the ray hits it. Returns the fraction of the ray beyond which further hits no longer matter.</summary>
    static float AddIfHit(ref RayCastInput ray, int proxy)
    {
        FixtureProxy proxyData = Simulation.BroadPhase.GetProxy(proxy);
        var collider = (Collider)proxyData.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_includeTriggers)
            return Continue;
        if (!proxyData.Fixture.RayCast(out RayCastOutput hit, ref ray, proxyData.ChildIndex) || collider.IgnoresRayFrom(_from))
            return Continue;
        Insert(new(collider, (ray.Point1 + hit.Fraction * (ray.Point2 - ray.Point1)).ToVector(), hit.Normal.ToVector(), hit.Fraction * _length));
        return Found.Count < _maxCount ? Continue : Found[^1].Distance / _length;
    }

    /// <summary>Keeps only the nearest hit on each collider, because a ray can hit several of its pieces.</summary>
    static void Insert(RayHit hit)
    {
        int index = Found.Count;
        for (int i = Found.Count - 1; i >= 0; i--)
        {
            if (Found[i].Distance > hit.Distance)
                index = i;
            if (Found[i].Collider != hit.Collider)
                continue;
            if (index > i)
                return;
            Found.RemoveAt(i);
        }
        Found.Insert(index, hit);
        if (Found.Count > _maxCount)
            Found.RemoveAt(_maxCount);
    }
}
