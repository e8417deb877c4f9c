using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Engine;

/// <summary>Sees to it that what the solver loses takes nothing else along.</summary>
static class DivergenceGuard
{
    /// <summary>In N·s and in metres: far more than anything does in a substep.</summary>
    const float MaxImpulse = 1e4f, MaxDistance = 100;

    static bool _hasDiverged;

    /// <summary>Comes when the solver has moved all that hang together, and before it turns to others, who may stand on the same ground. Gives whether one of the two was lost.</summary>
    public static bool Restore(SolverContact contact, ContactVelocityConstraint solved)
    {
        bool wasRestored = Restore(contact.FixtureA.Body) | Restore(contact.FixtureB.Body);
        _hasDiverged |= wasRestored;
        for (int i = 0; i < solved.pointCount; i++)
            _hasDiverged |= solved.points[i].normalImpulse > MaxImpulse;
        return wasRestored;
    }

    /// <summary>Whoever is lost stands still again where the substep began, even if he is the ground.</summary>
    public static bool Restore(SolverBody body)
    {
        ref Sweep sweep = ref SweepOf(body);
        if (!HasDiverged(sweep.C - sweep.C0))
            return false;
        (sweep.C, sweep.A) = (sweep.C0, sweep.A0);
        SynchronizeTransform(body);
        body.ResetDynamics();
        return true;
    }

    /// <summary>By the way that it went in a substep, which may be no number.</summary>
    public static bool HasDiverged(SolverVector movement) => !(movement.LengthSquared() < MaxDistance * MaxDistance);

    /// <summary>
    /// The solver begins a substep with the impulses of the last one. Between things that are stuck in each other they would grow until they are no numbers any more:
    /// it has to forget them in time, and all at once, or what presses from the other side would fling them away.
    /// </summary>
    public static void ClearImpulses()
    {
        Restore(Simulation.Ground);
        if (!_hasDiverged)
            return;
        _hasDiverged = false;
        SolverContact contacts = Simulation.World.ContactList;
        for (SolverContact contact = contacts.Next; contact != contacts; contact = contact.Next)
            contact.Manifold.PointCount = 0;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_sweep")]
    static extern ref Sweep SweepOf(SolverBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "SynchronizeTransform")]
    static extern void SynchronizeTransform(SolverBody body);
}
