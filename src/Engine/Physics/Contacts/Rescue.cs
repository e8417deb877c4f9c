using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Engine;

/// <summary>Sees to it that what the solver loses takes nothing else along.</summary>
static class Rescue
{
    /// <summary>In N·s and in metres: far more than anything does in a substep.</summary>
    const float HardestBlow = 1e4f, LongestWay = 100;

    static bool _isAstray;

    /// <summary>Comes when the solver has moved all that hang together, and before it turns to others, who may stand on the same ground. Gives whether one of the two was lost.</summary>
    public static bool TakeBack(FlatContact contact, ContactVelocityConstraint solved)
    {
        bool wasLost = TakeBack(contact.FixtureA.Body) | TakeBack(contact.FixtureB.Body);
        _isAstray |= wasLost;
        for (int i = 0; i < solved.pointCount; i++)
            _isAstray |= solved.points[i].normalImpulse > HardestBlow;
        return wasLost;
    }

    /// <summary>Whoever is lost stands still again where the substep began, even if he is the ground.</summary>
    public static bool TakeBack(FlatBody body)
    {
        ref Sweep way = ref WayOf(body);
        if (!IsLost(way.C - way.C0))
            return false;
        (way.C, way.A) = (way.C0, way.A0);
        Follow(body);
        body.ResetDynamics();
        return true;
    }

    /// <summary>By the way that it went in a substep, which may be no number.</summary>
    public static bool IsLost(FlatVector way) => !(way.LengthSquared() < LongestWay * LongestWay);

    /// <summary>
    /// The solver begins a substep with the impulses of the last one. Between things that are stuck in each other they would grow until they are no numbers any more:
    /// it has to forget them in time, and all at once, or what presses from the other side would fling them away.
    /// </summary>
    public static void Calm()
    {
        TakeBack(Simulation.Ground);
        if (!_isAstray)
            return;
        _isAstray = false;
        FlatContact contacts = Simulation.World.ContactList;
        for (FlatContact contact = contacts.Next; contact != contacts; contact = contact.Next)
            contact.Manifold.PointCount = 0;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_sweep")]
    static extern ref Sweep WayOf(FlatBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "SynchronizeTransform")]
    static extern void Follow(FlatBody body);
}
