using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Two colliders that touch, as the own one sees it. Valid during the call: it is used again.</summary>
public sealed class Contact
{
    const int MaxPoints = 4;

    readonly ContactPoint[] _points = new ContactPoint[MaxPoints];
    readonly long[] _ids = new long[MaxPoints];
    int _pointCount;

    public Collider Own { get; private set; } = null!;
    public Collider Other { get; private set; } = null!;
    public Body? OtherBody => Other.Body;

    /// <summary>The other's, relative to the own one, before the hit.</summary>
    public Vector2 Velocity => (OtherBody?.VelocityBeforeStep ?? default) - (Own.Body?.VelocityBeforeStep ?? default);

    /// <summary>What the own one received in the whole step.</summary>
    public Vector2 Impulse
    {
        get
        {
            Vector2 sum = default;
            foreach (ContactPoint point in Points)
                sum += point.Impulse;
            return sum;
        }
    }

    /// <summary>The sum of the points' impulses without regard to their directions: what a squeezed body feels.</summary>
    public float ImpulseMagnitude
    {
        get
        {
            float sum = 0;
            foreach (ContactPoint point in Points)
                sum += point.Impulse.Length();
            return sum;
        }
    }

    public ReadOnlySpan<ContactPoint> Points => _points.AsSpan(0, _pointCount);

    /// <summary>How many fixtures of the two touch now.</summary>
    internal int TouchingFixtures;

    /// <summary>The last step in which they were found overlapping though the solver doesn't look for it.</summary>
    internal double LastOverlap;

    internal bool IsTrigger, IsReported, HasEnded;

    /// <summary>Whether anybody listens, so that the impulses are wanted. The first ones are kept in any case.</summary>
    internal bool HasListeners;

    double _lastSolved;

    internal void Begin(Collider own, Collider other, bool isTrigger)
    {
        (Own, Other, IsTrigger) = (own, other, isTrigger);
        (TouchingFixtures, LastOverlap, _pointCount) = (0, 0, 0);
        (IsReported, HasEnded, HasListeners) = (false, false, true);
    }

    /// <summary>A spare one must not keep the dead, and all their pictures, in memory.</summary>
    internal void Clear() => (Own, Other) = (null!, null!);

    /// <summary>The same contact as the other one sees it.</summary>
    internal void Swap()
    {
        (Own, Other) = (Other, Own);
        foreach (ref ContactPoint point in _points.AsSpan(0, _pointCount))
            point = point with { Normal = -point.Normal, Impulse = -point.Impulse };
    }

    /// <summary>Impulses of the same corner add up over the substeps; what finds no room goes to the last point.</summary>
    internal void Add(SolverContact part, ContactVelocityConstraint solved)
    {
        if (_lastSolved != Clock.PhysicsNow)
            (_lastSolved, _pointCount) = (Clock.PhysicsNow, 0);
        part.GetWorldManifold(out _, out FixedArray2<SolverVector> places);
        Vector2 normal = solved.normal.ToVector() * (part.FixtureB.Tag == Own ? 1 : -1), along = new(normal.Y, -normal.X);
        for (int i = 0; i < solved.pointCount; i++)
        {
            Vector2 impulse = normal * solved.points[i].normalImpulse + along * solved.points[i].tangentImpulse;
            long id = (long)(part.ChildIndexA ^ part.ChildIndexB) << 32 | part.Manifold.Points[i].Id.Key;
            int at = Array.IndexOf(_ids, id, 0, _pointCount);
            if (at < 0 && _pointCount < MaxPoints)
            {
                at = _pointCount++;
                _ids[at] = id;
                _points[at] = default;
            }
            ref ContactPoint point = ref _points[at < 0 ? ^1 : at];
            point = new(places[i].ToVector(), normal, point.Impulse + impulse);
        }
    }
}
