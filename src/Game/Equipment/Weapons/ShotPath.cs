using Korvo.Physics;
using Korvo.Ropes;

namespace Mirevale.Equipment.Weapons;

/// <summary>Finds everything in a shot's path, nearest first: objects with colliders, and ropes, which have none. The results are valid until the next search.</summary>
sealed class ShotPath
{
    const int MaxHits = 32;   // enough for four figures behind each other, each hit in up to five limbs
    const int MaxRopes = 4;

    readonly RayHit[] _hits = new RayHit[MaxHits];
    readonly MRaycastHit[] _ropeBoxHits = new MRaycastHit[MaxRopes];
    readonly RopeHit[] _ropes = new RopeHit[MaxRopes];
    int _hitCount, _ropeCount;

    /// <summary>The figures the shot has hit so far, including the current one.</summary>
    public List<SPController> HitFigures { get; } = [];
    public ReadOnlySpan<RayHit> Hits => _hits.AsSpan(0, _hitCount);
    public ReadOnlySpan<RopeHit> Ropes => _ropes.AsSpan(0, _ropeCount);

    /// <param name="chest">The chest of the figure holding the weapon. Anything between the chest and the muzzle is hit at a distance of 0.</param>
    /// <param name="mount">The vehicle the figure is riding, which its shots pass through.</param>
    public void Find(Vector2 chest, Vector2 muzzle, Vector2 direction, float distance, LayerSet mask, IMount? mount = null)
    {
        HitFigures.Clear();
        int barrelHitCount = Physics.RaycastAll(chest, muzzle - chest, Vector2.Distance(chest, muzzle), mask, _hits);
        foreach (ref RayHit hit in _hits.AsSpan(0, barrelHitCount))
            hit = hit with { Distance = 0 };
        _hitCount = barrelHitCount + Physics.RaycastAll(muzzle, direction, distance, mask, _hits.AsSpan(barrelHitCount));
        if (mount != null)
            IgnoreMount(mount);
        FindRopes(muzzle, direction, distance, mask);
    }

    /// <summary>Returns whether the hit counts. A shot only hits each figure once, at the first of its limbs in the shot's path.</summary>
    public bool TryRegisterHit(in RayHit hit)
    {
        if (hit.Collider.Get<SPhysicsLimb>()?.physicsController is not { } figure)
            return true;
        if (HitFigures.Contains(figure))
            return false;
        HitFigures.Add(figure);
        return true;
    }

    void IgnoreMount(IMount mount)
    {
        int count = 0;
        foreach (RayHit hit in Hits)
            if (hit.Collider.GetInParents<IMount>() != mount)
                _hits[count++] = hit;
        _hitCount = count;
    }

    void FindRopes(Vector2 start, Vector2 direction, float distance, LayerSet mask)
    {
        _ropeCount = 0;
        foreach (MRaycastHit boundsHit in _ropeBoxHits.AsSpan(0, MPhysics.RaycastAll(start, direction, distance, mask, _ropeBoxHits)))
            if (boundsHit.Body is VerletRope rope && rope.HasHit(boundsHit.Point, direction, out int node, out Vector2 point, out _)
                && Vector2.Dot(point - start, direction) is var distanceToRope && distanceToRope <= distance)
                _ropes[_ropeCount++] = new(rope, node, new(point, default, distanceToRope));
        _ropes.AsSpan(0, _ropeCount).Sort(static (a, b) => a.Hit.Distance.CompareTo(b.Hit.Distance));
    }
}
