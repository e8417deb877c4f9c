using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Two colliders that touch, from the point of view of one of them. Only valid during the listener's call, because contacts are reused.</summary>
public sealed class Contact
{
    const int MaxPoints = 4;

    readonly ContactPoint[] _points = new ContactPoint[MaxPoints];
    readonly long[] _ids = new long[MaxPoints];
    int _pointCount;

    public Collider Own { get; private set; } = null!;
    public Collider Other { get; private set; } = null!;
    public Body? OtherBody => Other.Body;

    /// <summary>The other collider's velocity relative to this one, before the collision.</summary>
    public Vector2 Velocity => (OtherBody?.VelocityBeforeStep ?? default) - (Own.Body?.VelocityBeforeStep ?? default);

    /// <summary>The total impulse this collider received during the step, in N·s. While the bodies are asleep, that of their last step awake.</summary>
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

    /// <summary>The sum of the impulses' magnitudes. Opposite impulses don't cancel each other out, so this shows how hard a body is being squeezed.</summary>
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

    /// <summary>The number of fixture pairs that currently touch.</summary>
    internal int TouchingFixtureCount;

    /// <summary>When the colliders were last found overlapping (game time). Only for pairs the solver doesn't check.</summary>
    internal double LastOverlapTime;

    internal bool IsTrigger, IsReported, HasEnded;

    /// <summary>Whether to record impulses. Starts out true, because the first impulses arrive before it is known whether anyone is listening.</summary>
    internal bool HasListeners;

    double _lastSolved;

    internal void Begin(Collider own, Collider other, bool isTrigger)
    {
        (Own, Other, IsTrigger) = (own, other, isTrigger);
        (TouchingFixtureCount, LastOverlapTime, _pointCount) = (0, 0, 0);
        (IsReported, HasEnded, HasListeners) = (false, false, true);
    }

    /// <summary>Keeps pooled contacts from holding destroyed objects, with all their textures, in memory.</summary>
    internal void Clear() => (Own, Other) = (null!, null!);

    /// <summary>Switches the contact to the other collider's point of view.</summary>
    internal void Swap()
    {
        (Own, Other) = (Other, Own);
        foreach (ref ContactPoint point in _points.AsSpan(0, _pointCount))
            point = point with { Normal = -point.Normal, Impulse = -point.Impulse };
    }

    /// <summary>Adds up the impulses at each corner over the substeps. If there are too many corners, the last point receives the rest.</summary>
    internal void Add(SolverContact solverContact, ContactVelocityConstraint constraint)
    {
        if (_lastSolved != Clock.PhysicsNow)
            (_lastSolved, _pointCount) = (Clock.PhysicsNow, 0);
        solverContact.GetWorldManifold(out _, out FixedArray2<SolverVector> positions);
        Vector2 normal = constraint.normal.ToVector() * (solverContact.FixtureB.Tag == Own ? 1 : -1), tangent = new(normal.Y, -normal.X);
        for (int i = 0; i < constraint.pointCount; i++)
        {
            Vector2 impulse = normal * constraint.points[i].normalImpulse + tangent * constraint.points[i].tangentImpulse;
            long id = (long)(solverContact.ChildIndexA ^ solverContact.ChildIndexB) << 32 | solverContact.Manifold.Points[i].Id.Key;
            int index = Array.IndexOf(_ids, id, 0, _pointCount);
            if (index < 0 && _pointCount < MaxPoints)
            {
                index = _pointCount++;
                _ids[index] = id;
                _points[index] = default;
            }
            ref ContactPoint point = ref _points[index < 0 ? ^1 : index];
            point = new(positions[i].ToVector(), normal, point.Impulse + impulse);
        }
    }
}
