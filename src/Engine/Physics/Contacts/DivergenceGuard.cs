using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Engine;

/// <summary>Stops bodies the solver has lost control of before they affect others.</summary>
static class DivergenceGuard
{
    const float MaxImpulse = 1e4f, MaxDistance = 100;   // N·s and metres per substep, far beyond anything normal

    static bool _hasDiverged;

    /// <summary>
    /// Restores the two bodies of a contact if they have diverged, and returns whether it restored any. Called after the solver has moved a group of connected
    /// bodies, before it continues with others that may stand on the same ground.
    /// </summary>
    public static bool Restore(SolverContact contact, ContactVelocityConstraint constraint)
    {
        bool wasRestored = Restore(contact.FixtureA.Body) | Restore(contact.FixtureB.Body);
        _hasDiverged |= wasRestored;
        for (int i = 0; i < constraint.pointCount; i++)
            _hasDiverged |= constraint.points[i].normalImpulse > MaxImpulse;
        return wasRestored;
    }

    /// <summary>If the body has diverged, stops it and moves it back to where the substep began. This can even happen to the ground.</summary>
    public static bool Restore(SolverBody body)
    {
        ref Sweep sweep = ref GetSweep(body);
        if (!HasDiverged(sweep.C - sweep.C0))
            return false;
        (sweep.C, sweep.A) = (sweep.C0, sweep.A0);
        SynchronizeTransform(body);
        body.ResetDynamics();
        return true;
    }

    /// <summary>Returns whether a movement is impossible within one substep. It may even be NaN.</summary>
    public static bool HasDiverged(SolverVector movement) => !(movement.LengthSquared() < MaxDistance * MaxDistance);

    /// <summary>
    /// Clears all impulses if any body or impulse has got out of control. The solver starts each substep with the impulses of the previous one, so impulses
    /// between objects stuck in each other would grow until they are NaN.
    /// </summary>
    public static void ClearImpulses()
    {
        Restore(Simulation.Ground);
        if (!_hasDiverged)
            return;
        _hasDiverged = false;
        SolverContact contacts = Simulation.World.ContactList;
        for (SolverContact contact = contacts.Next; contact != contacts; contact = contact.Next)   // clear all contacts: if only one side of an object were cleared, the impulses on the other side would fling it away
            contact.Manifold.PointCount = 0;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_sweep")]
    static extern ref Sweep GetSweep(SolverBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "SynchronizeTransform")]
    static extern void SynchronizeTransform(SolverBody body);
}
