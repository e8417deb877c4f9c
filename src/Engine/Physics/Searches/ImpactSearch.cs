using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Transform = nkast.Aether.Physics2D.Common.Transform;

namespace Engine;

/// <summary>Foresees whose joints are about to be torn at by an impact.</summary>
static class ImpactSearch
{
    const float HardSpeed = 6;

    static readonly BroadPhaseQueryCallback Meets = Meet;
    static Collider? _own;
    static bool _looms;

    /// <summary>Whether it hangs on a hinge and might hit something hard within the next step.</summary>
    public static bool Looms(Body body)
    {
        if (body.Braced || body.Velocity.LengthSquared() < HardSpeed * HardSpeed || !Has<RevoluteJoint>(body))
            return false;
        _looms = false;
        Vector2 way = body.Velocity * Clock.Step;
        bool rolls = Has<WheelJoint>(body);
        foreach (Fixture fixture in body.Flat.FixtureList)
        {
            _own = (Collider)fixture.Tag;
            for (int i = 0; i < fixture.ProxyCount && !_own.IsTrigger && !_looms; i++)
                Search(rolls ? BoxOf(fixture, i) : WideBoxOf(fixture, i), way);
        }
        _own = null;   // or it would outlive its scene
        return _looms;
    }

    static bool Has<T>(Body body)
    {
        for (JointEdge? edge = body.Flat.JointList; edge is not null; edge = edge.Next)
            if (edge.Joint is T)
                return true;
        return false;
    }

    /// <summary>As the solver's tree has it. The fixture's own box is stale.</summary>
    static AABB WideBoxOf(Fixture fixture, int piece)
    {
        Simulation.Tree.GetFatAABB(fixture.Proxies[piece].ProxyId, out AABB box);
        return box;
    }

    /// <summary>Cars hang so close above the ground that the wide one always touches it.</summary>
    static AABB BoxOf(Fixture fixture, int piece)
    {
        fixture.Body.GetTransform(out Transform place);
        fixture.Shape.ComputeAABB(out AABB box, ref place, fixture.Proxies[piece].ChildIndex);
        return box;
    }

    static void Search(AABB box, Vector2 way)
    {
        Vector2 low = box.LowerBound.ToVector(), high = box.UpperBound.ToVector();
        var area = new AABB(Vector2.Min(low, low + way).ToFlat(), Vector2.Max(high, high + way).ToFlat());
        Simulation.Tree.Query(Meets, ref area);
    }

    /// <summary>Gives whether to go on looking.</summary>
    static bool Meet(int proxy)
    {
        var other = (Collider)Simulation.Tree.GetProxy(proxy).Fixture.Tag;
        _looms = other.Home != _own!.Home && !other.IsTrigger && _own.Meets(other) && Vector2.Distance(VelocityOf(_own), VelocityOf(other)) > HardSpeed;
        return !_looms;
    }

    static Vector2 VelocityOf(Collider collider) => collider.Home!.LinearVelocity.ToVector();
}
