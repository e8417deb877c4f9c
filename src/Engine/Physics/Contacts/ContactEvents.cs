using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Keeps track of touching colliders and reports them after the physics step, when it is safe to create and destroy anything.</summary>
static class ContactEvents
{
    enum Phase { Began, Stays, Ended }

    const int MaxOverlaps = 64;

    static readonly Dictionary<long, Contact> ByKey = [];
    static readonly List<Contact> Contacts = [];
    static readonly Stack<Contact> Pool = [];
    static readonly List<Component> Listeners = [];
    static readonly Collider[] Overlaps = new Collider[MaxOverlaps];

    public static void Begin(ContactManager solver)
    {
        ByKey.Clear();
        Contacts.Clear();
        solver.BeginContact = static part =>
        {
            GetOrAdd((Collider)part.FixtureA.Tag, (Collider)part.FixtureB.Tag, isTrigger: false).TouchingFixtureCount++;
            return true;
        };
        solver.EndContact = static part =>
        {
            if (ByKey.TryGetValue(Key(part), out Contact? contact))
                contact.TouchingFixtureCount--;
        };
        solver.PostSolve = static (part, constraint) =>
        {
            if (!DivergenceGuard.Restore(part, constraint) && ByKey.TryGetValue(Key(part), out Contact? contact) && contact.HasListeners)
                contact.Add(part, constraint);
        };
    }

    /// <summary>Called when a fixture of one collider begins or stops overlapping a fixture of the other. One of the colliders is a trigger.</summary>
    public static void UpdateTrigger(Collider a, Collider b, bool begins)
    {
        if (begins)
            GetOrAdd(a, b, isTrigger: true).TouchingFixtureCount++;
        else if (ByKey.TryGetValue(Key(a, b, isTrigger: true), out Contact? contact))
            contact.TouchingFixtureCount--;
    }

    /// <summary>Finds overlaps between kinematic or fixed bodies if one of the colliders is a trigger. The solver doesn't look for these.</summary>
    public static void FindKinematicOverlaps(Body body)
    {
        Span<Vector2> corners = stackalloc Vector2[ShapePiece.MaxCorners];
        foreach (Fixture fixture in body.SolverBody.FixtureList)
        {
            var own = (Collider)fixture.Tag;
            ShapePiece piece = own.GetPiece(fixture);
            for (int i = 0; i < piece.PartCount; i++)
            {
                ReadOnlySpan<Vector2> part = piece.GetPart(i);
                for (int c = 0; c < part.Length; c++)
                    corners[c] = body.SolverBody.GetWorldPoint(part[c].ToSolver()).ToVector();
                int count = OverlapQuery.Find(corners[..part.Length], piece.Radius, LayerSet.All, Overlaps, includeTriggers: true);
                foreach (Collider other in Overlaps.AsSpan(0, count))
                    if ((own.IsTrigger || other.IsTrigger) && other.Body != body && other.Body is null or { Kinematic: true } && own.CollidesWith(other))
                        GetOrAdd(own, other, isTrigger: true).LastOverlapTime = Clock.PhysicsNow;
                Array.Clear(Overlaps, 0, count);
            }
        }
    }

    public static void Raise()
    {
        for (int i = 0; i < Contacts.Count; i++)
            Raise(Contacts[i]);
        Listeners.Clear();
        Contacts.RemoveAll(static contact =>
        {
            if (!contact.HasEnded)
                return false;
            ByKey.Remove(Key(contact.Own, contact.Other, contact.IsTrigger));
            contact.Clear();
            Pool.Push(contact);
            return true;
        });
    }

    /// <summary>Reports that a contact begins, continues or ends. If a contact begins and ends in the same step, its end is reported in the next step.</summary>
    static void Raise(Contact contact)
    {
        bool isTouching = contact.TouchingFixtureCount > 0 || contact.LastOverlapTime == Clock.PhysicsNow;
        if (contact.IsReported)
        {
            contact.HasEnded = !isTouching;
            Raise(contact, isTouching ? Phase.Stays : Phase.Ended);
        }
        else if (contact.Own.IsActive && contact.Other.IsActive)
        {
            contact.IsReported = true;
            Raise(contact, Phase.Began);
        }
        else
            contact.HasEnded = true;
    }

    static void Raise(Contact contact, Phase phase)
    {
        contact.HasListeners = false;
        RaiseOwn(contact, phase);
        contact.Swap();
        RaiseOwn(contact, phase);
        contact.Swap();
    }

    static void RaiseOwn(Contact contact, Phase phase)
    {
        CollectListeners(contact);
        contact.HasListeners |= Listeners.Count > 0;
        foreach (Component listener in Listeners)
        {
            if (listener.IsDestroyed || !listener.Object.ActiveInScene)
                continue;
            try
            {
                Call(listener, contact, phase);
            }
            catch (Exception e)
            {
                Guard.Report(listener.Path, e);
            }
        }
    }

    static void Call(Component listener, Contact contact, Phase phase)
    {
        if (contact.IsTrigger)
        {
            var target = (ITriggerListener)listener;
            if (phase == Phase.Began)
                target.TriggerEntered(contact.Own, contact.Other);
            else if (phase == Phase.Stays)
                target.TriggerStays(contact.Own, contact.Other);
            else
                target.TriggerExited(contact.Own, contact.Other);
        }
        else
        {
            var target = (IContactListener)listener;
            if (phase == Phase.Began)
                target.ContactBegan(contact);
            else if (phase == Phase.Stays)
                target.ContactStays(contact);
            else
                target.ContactEnded(contact);
        }
    }

    /// <summary>Collects the listeners on the collider's object, then those on its body's object.</summary>
    static void CollectListeners(Contact contact)
    {
        Listeners.Clear();
        SceneObject own = contact.Own.Object;
        CollectListeners(own, contact.IsTrigger);
        if (contact.Own.Body?.Object is { } bodyObject && bodyObject != own)
            CollectListeners(bodyObject, contact.IsTrigger);
    }

    static void CollectListeners(SceneObject o, bool forTriggers)
    {
        foreach (Component c in o.Components)
            if (forTriggers ? c is ITriggerListener : c is IContactListener)
                Listeners.Add(c);
    }

    static Contact GetOrAdd(Collider a, Collider b, bool isTrigger)
    {
        long key = Key(a, b, isTrigger);
        if (ByKey.TryGetValue(key, out Contact? contact))
            return contact;
        contact = Pool.TryPop(out Contact? pooledContact) ? pooledContact : new Contact();
        contact.Begin(a, b, isTrigger);
        ByKey.Add(key, contact);
        Contacts.Add(contact);
        return contact;
    }

    static long Key(SolverContact solverContact) => Key((Collider)solverContact.FixtureA.Tag, (Collider)solverContact.FixtureB.Tag, isTrigger: false);
    static long Key(Collider a, Collider b, bool isTrigger) =>
        (long)Math.Min(a.CreationOrder, b.CreationOrder) << 32 | (long)Math.Max(a.CreationOrder, b.CreationOrder) << 1 | (isTrigger ? 1L : 0);
}
