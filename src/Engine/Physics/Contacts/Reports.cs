using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Keeps book of who touches whom, and tells it after the step, when everything may be created and destroyed.</summary>
static class Reports
{
    enum Moment { Began, Stays, Ended }

    const int MostOverlaps = 64;

    static readonly Dictionary<long, Contact> Known = [];
    static readonly List<Contact> Contacts = [];
    static readonly Stack<Contact> Spare = [];
    static readonly List<Component> Listeners = [];
    static readonly Collider[] Overlaps = new Collider[MostOverlaps];

    public static void Begin(ContactManager solver)
    {
        Known.Clear();
        Contacts.Clear();
        solver.BeginContact = static part =>
        {
            Of((Collider)part.FixtureA.Tag, (Collider)part.FixtureB.Tag, isTrigger: false).Touches++;
            return true;
        };
        solver.EndContact = static part =>
        {
            if (Known.TryGetValue(Key(part), out Contact? contact))
                contact.Touches--;
        };
        solver.PostSolve = static (part, solved) =>
        {
            if (!Rescue.TakeBack(part, solved) && Known.TryGetValue(Key(part), out Contact? contact) && contact.IsHeard)
                contact.Add(part, solved);
        };
    }

    /// <summary>A part of one has come into a part of the other, or has left it; one of them is a trigger.</summary>
    public static void Touch(Collider a, Collider b, bool begins)
    {
        if (begins)
            Of(a, b, isTrigger: true).Touches++;
        else if (Known.TryGetValue(Key(a, b, isTrigger: true), out Contact? contact))
            contact.Touches--;
    }

    /// <summary>The solver looks for no contact between two that are both kinematic or fixed: where one of them is a trigger, this does.</summary>
    public static void FindUnsolved(Body body)
    {
        Span<Vector2> corners = stackalloc Vector2[Piece.MostCorners];
        foreach (Fixture fixture in body.Flat.FixtureList)
        {
            var own = (Collider)fixture.Tag;
            Piece piece = own.PieceOf(fixture);
            for (int i = 0; i < piece.PartCount; i++)
            {
                ReadOnlySpan<Vector2> part = piece.Part(i);
                for (int c = 0; c < part.Length; c++)
                    corners[c] = body.Flat.GetWorldPoint(part[c].ToFlat()).ToVector();
                int count = OverlapSearch.Find(corners[..part.Length], piece.Radius, LayerSet.All, Overlaps, triggers: true);
                foreach (Collider other in Overlaps.AsSpan(0, count))
                    if ((own.IsTrigger || other.IsTrigger) && other.Body != body && other.Body is null or { Kinematic: true } && own.Meets(other))
                        Of(own, other, isTrigger: true).Overlapped = Clock.StepNow;
                Array.Clear(Overlaps, 0, count);
            }
        }
    }

    public static void Tell()
    {
        for (int i = 0; i < Contacts.Count; i++)
            Tell(Contacts[i]);
        Listeners.Clear();
        Contacts.RemoveAll(static contact =>
        {
            if (!contact.IsOver)
                return false;
            Known.Remove(Key(contact.Own, contact.Other, contact.IsTrigger));
            contact.Forget();
            Spare.Push(contact);
            return true;
        });
    }

    /// <summary>A touch that ends in the step in which it began is told too: its end comes with the next step.</summary>
    static void Tell(Contact contact)
    {
        bool isTouching = contact.Touches > 0 || contact.Overlapped == Clock.StepNow;
        if (contact.IsTold)
        {
            contact.IsOver = !isTouching;
            Tell(contact, isTouching ? Moment.Stays : Moment.Ended);
        }
        else if (contact.Own.IsOn && contact.Other.IsOn)
        {
            contact.IsTold = true;
            Tell(contact, Moment.Began);
        }
        else
            contact.IsOver = true;
    }

    static void Tell(Contact contact, Moment moment)
    {
        contact.IsHeard = false;
        TellOwn(contact, moment);
        contact.Turn();
        TellOwn(contact, moment);
        contact.Turn();
    }

    static void TellOwn(Contact contact, Moment moment)
    {
        Gather(contact);
        contact.IsHeard |= Listeners.Count > 0;
        foreach (Component listener in Listeners)
        {
            if (listener.IsGone || !listener.Object.ActiveInScene)
                continue;
            try
            {
                Call(listener, contact, moment);
            }
            catch (Exception e)
            {
                Guard.Report(listener.Path, e);
            }
        }
    }

    static void Call(Component listener, Contact contact, Moment moment)
    {
        if (contact.IsTrigger)
        {
            var hears = (ITriggerListener)listener;
            if (moment == Moment.Began)
                hears.TriggerEntered(contact.Own, contact.Other);
            else if (moment == Moment.Stays)
                hears.TriggerStays(contact.Own, contact.Other);
            else
                hears.TriggerLeft(contact.Own, contact.Other);
        }
        else
        {
            var hears = (IContactListener)listener;
            if (moment == Moment.Began)
                hears.ContactBegan(contact);
            else if (moment == Moment.Stays)
                hears.ContactStays(contact);
            else
                hears.ContactEnded(contact);
        }
    }

    /// <summary>Those on the collider's object, then those on its body's.</summary>
    static void Gather(Contact contact)
    {
        Listeners.Clear();
        SceneObject own = contact.Own.Object;
        Gather(own, contact.IsTrigger);
        if (contact.Own.Body?.Object is { } carrier && carrier != own)
            Gather(carrier, contact.IsTrigger);
    }

    static void Gather(SceneObject o, bool forTriggers)
    {
        foreach (Component c in o.Components)
            if (forTriggers ? c is ITriggerListener : c is IContactListener)
                Listeners.Add(c);
    }

    static Contact Of(Collider a, Collider b, bool isTrigger)
    {
        long key = Key(a, b, isTrigger);
        if (Known.TryGetValue(key, out Contact? contact))
            return contact;
        contact = Spare.TryPop(out Contact? spare) ? spare : new Contact();
        contact.Begin(a, b, isTrigger);
        Known.Add(key, contact);
        Contacts.Add(contact);
        return contact;
    }

    static long Key(FlatContact part) => Key((Collider)part.FixtureA.Tag, (Collider)part.FixtureB.Tag, isTrigger: false);
    static long Key(Collider a, Collider b, bool isTrigger) =>
        (long)Math.Min(a.Age, b.Age) << 32 | (long)Math.Max(a.Age, b.Age) << 1 | (isTrigger ? 1L : 0);
}
