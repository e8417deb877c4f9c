using System.Numerics;

namespace Engine;

/// <summary>Carries what pointers do to the interface.</summary>
public static class UiInput
{
    static readonly List<UiPointer> Pointers = [];
    static readonly List<UiHit> Under = [];

    /// <summary>While it is off, nobody hears anything; what was pressed is let go.</summary>
    public static bool Enabled = true;

    /// <summary>Everything that catches a pointer there, the frontmost first.</summary>
    public static void HitsAt(Vector2 pixel, List<UiHit> hits) => Canvases.Meet(pixel, hits);

    /// <summary>What is pressed now won't be clicked: something comes to lie over it.</summary>
    public static void EndPresses() => Pointers.ForEach(static pointer => pointer.End());

    /// <summary>Tells the first object with the interface, from this one up, whether it may be used or not.</summary>
    public static void Send<T>(SceneObject to, UiPointer pointer) where T : class
    {
        if (FirstUp(to, static c => c is T) is { } receiver)
            Tell<T>(receiver, pointer);
    }

    /// <summary>The first object, from this one up, with a component that hears such an event; null if it is disabled.</summary>
    internal static SceneObject? Receiver(SceneObject? from, Predicate<Component> hears)
    {
        SceneObject? receiver = FirstUp(from, hears);
        for (SceneObject? o = receiver; o is not null; o = o.Parent)
            if (o.Get<UiGroup>() is { Enabled: true, Interactable: false })
                return null;
        return receiver;
    }

    /// <summary>All components of one object. Any of them may destroy itself, its object or the others.</summary>
    internal static void Tell<T>(SceneObject o, UiPointer pointer) where T : class
    {
        foreach (Component c in Walk.Along(o))
            if (c is T && c.IsOn)
                Guard.Call(c, pointer, static (c, p) => Event<T>.Tell((c as T)!, p));
    }

    internal static UiHit? FirstAt(Vector2 pixel)
    {
        HitsAt(pixel, Under);
        return Under.Count > 0 ? Under[0] : null;
    }

    internal static SceneObject? FirstUp(SceneObject? from, Predicate<Component> hears)
    {
        for (; from is not null; from = from.Parent)
            foreach (Component c in from.Components)
                if (c.IsOn && hears(c))
                    return from;
        return null;
    }

    /// <summary>Each interface has one method.</summary>
    static class Event<T> where T : class
    {
        public static readonly Action<T, UiPointer> Tell = typeof(T).GetMethods().Single().CreateDelegate<Action<T, UiPointer>>();
    }

    [AtStart]
    static void Begin()
    {
        Pointers.Clear();
        Enabled = true;
        Loop.At(FrameStep.Events, Read);
    }

    static void Read()
    {
        foreach (InputState.Event e in Input.State.Events)
            if (Enabled)
                Read(e);
        if (!Enabled)
            LetGo();
        foreach (UiPointer pointer in Pointers)
            pointer.Look();
        UiPointer? lead = Pointers.Find(static p => p.Position == Input.Pointer.Position);
        Input.Pointer.IsOverUi = (lead is null ? FirstAt(Input.Pointer.Position) : lead.Hit) is not null;
    }

    static void Read(InputState.Event e)
    {
        switch (e.Kind)
        {
            case InputState.EventKind.FingerDown: Of(e.Number).Press(e.At); break;
            case InputState.EventKind.FingerMove: Of(e.Number).Move(e.At); break;
            case InputState.EventKind.FingerUp: Of(e.Number).Release(e.At); Lift(e.Number); break;
            case InputState.EventKind.FingerLost: Of(e.Number).End(); Lift(e.Number); break;
            case InputState.EventKind.FocusLost: LetGo(); break;
            case InputState.EventKind.Wheel: Of(0).Turn(e.At); break;
            default: TextField.Edited?.Read(e); break;
        }
    }

    static UiPointer Of(int finger)
    {
        foreach (UiPointer pointer in Pointers)
            if (pointer.Finger == finger)
                return pointer;
        var one = new UiPointer(Input.Pointer.Position, finger);
        Pointers.Add(one);
        return one;
    }

    /// <summary>A finger is gone with its touch, the mouse stays.</summary>
    static void Lift(int finger)
    {
        if (finger == 0)
            return;
        Of(finger).Leave();
        Pointers.RemoveAll(p => p.Finger == finger);
    }

    static void LetGo()
    {
        foreach (UiPointer pointer in Pointers)
            pointer.Leave();
        Pointers.Clear();
    }
}
