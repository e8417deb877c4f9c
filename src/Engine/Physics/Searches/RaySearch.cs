using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Sends a ray through the solver's tree, past its own ray cast, which allocates.</summary>
static class RaySearch
{
    const float Longest = 10_000, GoOn = -1;

    static readonly BroadPhaseRayCastCallback Meets = Meet;
    static readonly List<RayHit> Found = [];
    static Vector2 _from;
    static float _length;
    static LayerSet _layers;
    static bool _triggers;
    static int _most;

    public static int Find(Vector2 from, Vector2 direction, float length, LayerSet layers, Span<RayHit> hits, bool triggers)
    {
        Simulation.Settle();
        direction = Geometry.Unit(direction);
        _from = from;
        _length = MathF.Min(length, Longest);
        _layers = layers;
        _triggers = triggers;
        _most = hits.Length;
        if (direction == default || _length <= 0 || _most == 0)
            return 0;
        var ray = new RayCastInput { Point1 = from.ToFlat(), Point2 = (from + direction * _length).ToFlat(), MaxFraction = 1 };
        Simulation.Tree.RayCast(Meets, ref ray);
        int count = Found.Count;
        Found.CopyTo(hits);
        Found.Clear();
        return count;
    }

    /// <summary>Gives the share of the ray beyond which nothing matters any more.</summary>
    static float Meet(ref RayCastInput ray, int proxy)
    {
        FixtureProxy part = Simulation.Tree.GetProxy(proxy);
        var collider = (Collider)part.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_triggers)
            return GoOn;
        if (!part.Fixture.RayCast(out RayCastOutput met, ref ray, part.ChildIndex) || collider.HidesFrom(_from))
            return GoOn;
        Insert(new(collider, (ray.Point1 + met.Fraction * (ray.Point2 - ray.Point1)).ToVector(), met.Normal.ToVector(), met.Fraction * _length));
        return Found.Count < _most ? GoOn : Found[^1].Distance / _length;
    }

    /// <summary>A collider may be met in several of its pieces: the nearest counts.</summary>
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
        if (Found.Count > _most)
            Found.RemoveAt(_most);
    }
}
