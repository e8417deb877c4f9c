using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Transform = nkast.Aether.Physics2D.Common.Transform;

namespace Engine;

/// <summary>Predicts impacts that would tear at a figure's joints.</summary>
static class ImpactPredictor
{
    const float MinImpactSpeed = 6;   // m/s

    static readonly BroadPhaseQueryCallback OnOverlap = CheckOverlap;
    static Collider? _collider;
    static bool _isImminent;

    /// <summary>Returns whether the body is attached to a hinge and might have a hard impact within the next step.</summary>
    public static bool IsImminent(Body body)
    {
        if (body.ToleratesImpacts || body.Velocity.LengthSquared() < MinImpactSpeed * MinImpactSpeed || !HasJoint<RevoluteJoint>(body))
            return false;
        _isImminent = false;
        Vector2 movement = body.Velocity * Clock.Step;
        bool hasWheels = HasJoint<WheelJoint>(body);
        foreach (Fixture fixture in body.SolverBody.FixtureList)
        {
            _collider = (Collider)fixture.Tag;
            for (int i = 0; i < fixture.ProxyCount && !_collider.IsTrigger && !_isImminent; i++)
                Search(hasWheels ? GetExactBox(fixture, i) : GetEnlargedBox(fixture, i), movement);
        }
        _collider = null;   // otherwise, the collider's scene would stay in memory
        return _isImminent;
    }

    static bool HasJoint<T>(Body body)
    {
        for (JointEdge? edge = body.SolverBody.JointList; edge is not null; edge = edge.Next)
            if (edge.Joint is T)
                return true;
        return false;
    }

    /// <summary>Returns the enlarged box from the solver's tree, because the fixture's own box is out of date.</summary>
    static AABB GetEnlargedBox(Fixture fixture, int piece)
    {
        Simulation.BroadPhase.GetFatAABB(fixture.Proxies[piece].ProxyId, out AABB box);
        return box;
    }

    /// <summary>Returns the exact box. Cars need it, because they are so close to the ground that the enlarged box always touches it.</summary>
    static AABB GetExactBox(Fixture fixture, int piece)
    {
        fixture.Body.GetTransform(out Transform transform);
        fixture.Shape.ComputeAABB(out AABB box, ref transform, fixture.Proxies[piece].ChildIndex);
        return box;
    }

    static void Search(AABB box, Vector2 movement)
    {
        Vector2 low = box.LowerBound.ToVector(), high = box.UpperBound.ToVector();
        var area = new AABB(Vector2.Min(low, low + movement).ToSolver(), Vector2.Max(high, high + movement).ToSolver());
        Simulation.BroadPhase.Query(OnOverlap, ref area);
    }

    /// <summary>Checks a collider near the body. Returns whether to continue the search.</summary>
    static bool CheckOverlap(int proxy)
    {
        var other = (Collider)Simulation.BroadPhase.GetProxy(proxy).Fixture.Tag;
        _isImminent = other.SolverBody != _collider!.SolverBody && !other.IsTrigger && _collider.CollidesWith(other) && Vector2.Distance(GetVelocity(_collider), GetVelocity(other)) > MinImpactSpeed;
        return !_isImminent;
    }

    static Vector2 GetVelocity(Collider collider) => collider.SolverBody!.LinearVelocity.ToVector();
}
