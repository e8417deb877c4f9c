using Korvo.Physics;
using Korvo.Ropes;

namespace Mirevale.Equipment.Weapons;

/// <summary>What lies in the way of a shot, nearest first: things with colliders, and ropes, which have none. Valid until the next search.</summary>
sealed class ShotPath
{
    /// <summary>Of a figure, trunk and arms can be five of them; four in a row are to be hit.</summary>
    const int MostHits = 32;
    const int MostRopes = 4;

    readonly RayHit[] _hits = new RayHit[MostHits];
    readonly MRaycastHit[] _boxes = new MRaycastHit[MostRopes];
    readonly RopeHit[] _ropes = new RopeHit[MostRopes];
    int _hitCount, _ropeCount;

    /// <summary>The figures that the shot has struck so far, the one who is being hit included.</summary>
    public List<SPController> Struck { get; } = [];
    public ReadOnlySpan<RayHit> Hits => _hits.AsSpan(0, _hitCount);
    public ReadOnlySpan<RopeHit> Ropes => _ropes.AsSpan(0, _ropeCount);

    /// <param name="chest">Of whoever holds the weapon: what the barrel sticks in, or through, is met at no distance.</param>
    /// <param name="seat">What he rides: his shots pass through it.</param>
    public void Find(Vector2 chest, Vector2 muzzle, Vector2 direction, float distance, LayerSet mask, IMount? seat = null)
    {
        Struck.Clear();
        int touched = Physics.RaycastAll(chest, muzzle - chest, Vector2.Distance(chest, muzzle), mask, _hits);
        foreach (ref RayHit hit in _hits.AsSpan(0, touched))
            hit = hit with { Distance = 0 };
        _hitCount = touched + Physics.RaycastAll(muzzle, direction, distance, mask, _hits.AsSpan(touched));
        if (seat != null)
            PassThrough(seat);
        FindRopes(muzzle, direction, distance, mask);
    }

    /// <summary>A figure is struck once, with the first of its limbs in the way. A thing always is.</summary>
    public bool Strikes(in RayHit hit)
    {
        if (hit.Collider.Get<SPhysicsLimb>()?.physicsController is not { } figure)
            return true;
        if (Struck.Contains(figure))
            return false;
        Struck.Add(figure);
        return true;
    }

    void PassThrough(IMount seat)
    {
        int left = 0;
        foreach (RayHit hit in Hits)
            if (hit.Collider.GetInParents<IMount>() != seat)
                _hits[left++] = hit;
        _hitCount = left;
    }

    void FindRopes(Vector2 from, Vector2 direction, float distance, LayerSet mask)
    {
        _ropeCount = 0;
        foreach (MRaycastHit box in _boxes.AsSpan(0, MPhysics.RaycastAll(from, direction, distance, mask, _boxes)))
            if (box.Body is VerletRope rope && rope.HasHit(box.Point, direction, out int node, out Vector2 point, out _)
                && Vector2.Dot(point - from, direction) is var away && away <= distance)
                _ropes[_ropeCount++] = new(rope, node, new(point, default, away));
        _ropes.AsSpan(0, _ropeCount).Sort(static (a, b) => a.Place.Distance.CompareTo(b.Place.Distance));
    }
}
