using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;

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
        if (body.Velocity.LengthSquared() < HardSpeed * HardSpeed || !HasHinge(body))
            return false;
        _looms = false;
        Vector2 way = body.Velocity * (float)Clock.Step;
        foreach (Fixture fixture in body.Flat.FixtureList)
        {
            _own = (Collider)fixture.Tag;
            for (int i = 0; i < fixture.ProxyCount && !_own.IsTrigger && !_looms; i++)
                Search(fixture.Proxies[i].ProxyId, way);
        }
        _own = null;   // or it would outlive its scene
        return _looms;
    }

    static bool HasHinge(Body body)
    {
        for (JointEdge? edge = body.Flat.JointList; edge is not null; edge = edge.Next)
            if (edge.Joint is RevoluteJoint)
                return true;
        return false;
    }

    /// <summary>In the box around it, as the solver's tree has it, and around its way. The fixture's own box is stale.</summary>
    static void Search(int proxy, Vector2 way)
    {
        Simulation.Tree.GetFatAABB(proxy, out AABB box);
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
