using System.Numerics;

namespace Engine;

/// <summary>Sends pointer events to the UI.</summary>
public static class UiInput
{
    static readonly List<UiPointer> Pointers = [];
    static readonly List<UiHit> Hits = [];

    /// <summary>Whether pointer events are sent. Disabling this also cancels all presses.</summary>
    public static bool Enabled = true;

    /// <summary>Finds all graphics that can receive pointer events at a pixel, frontmost first.</summary>
    public static void FindHits(Vector2 pixel, List<UiHit> hits) => Canvases.HitTest(pixel, hits);

    /// <summary>Ends all presses without a click. Used when something is about to cover what was pressed.</summary>
    public static void CancelPresses() => Pointers.ForEach(static pointer => pointer.EndPress());

    /// <summary>Sends an event to this object or the closest parent that handles it, even if the receiver isn't interactable.</summary>
    public static void Send<T>(SceneObject target, UiPointer pointer) where T : class
    {
        if (FindInParents(target, static c => c is T) is { } receiver)
            Notify<T>(receiver, pointer);
    }

    /// <summary>Returns this object or the closest parent that handles the event. Returns null if the receiver isn't interactable.</summary>
    internal static SceneObject? FindReceiver(SceneObject? start, Predicate<Component> handles)
    {
        SceneObject? receiver = FindInParents(start, handles);
        for (SceneObject? o = receiver; o is not null; o = o.Parent)
            if (o.Get<UiGroup>() is { Enabled: true, Interactable: false })
                return null;
        return receiver;
    }

    /// <summary>Notifies all components of an object. Any of them may destroy itself, the object or the others.</summary>
    internal static void Notify<T>(SceneObject o, UiPointer pointer) where T : class
    {
        foreach (Component c in Walk.ComponentsOf(o))
            if (c is T && c.IsActive)
                Guard.Call(c, pointer, static (c, p) => Event<T>.Invoke((c as T)!, p));
    }

    internal static UiHit? FindFrontmost(Vector2 pixel)
    {
        FindHits(pixel, Hits);
        return Hits.Count > 0 ? Hits[0] : null;
    }

    internal static SceneObject? FindInParents(SceneObject? start, Predicate<Component> handles)
    {
        for (; start is not null; start = start.Parent)
            foreach (Component c in start.Components)
                if (c.IsActive && handles(c))
                    return start;
        return null;
    }

    /// <summary>Calls an event interface's only method.</summary>
    static class Event<T> where T : class
    {
        public static readonly Action<T, UiPointer> Invoke = typeof(T).GetMethods().Single().CreateDelegate<Action<T, UiPointer>>();
    }

    [AtStart]
    static void Begin()
    {
        Pointers.Clear();
        Enabled = true;
        Loop.AddCallback(FrameStep.Events, Read);
    }

    static void Read()
    {
        foreach (InputQueue.Event e in Input.Queue.Events)
            if (Enabled)
                Read(e);
        if (!Enabled)
            CancelAll();
        foreach (UiPointer pointer in Pointers)
            pointer.UpdateHit();
        UiPointer? mainPointer = Pointers.Find(static p => p.Position == Input.Pointer.Position);
        Input.Pointer.IsOverUi = (mainPointer is null ? FindFrontmost(Input.Pointer.Position) : mainPointer.Hit) is not null;
    }

    static void Read(InputQueue.Event e)
    {
        switch (e.Kind)
        {
            case InputQueue.EventKind.FingerDown: GetOrAdd(e.Number).Press(e.Position); break;
            case InputQueue.EventKind.FingerMove: GetOrAdd(e.Number).Move(e.Position); break;
            case InputQueue.EventKind.FingerUp: GetOrAdd(e.Number).Release(e.Position); RemoveFinger(e.Number); break;
            case InputQueue.EventKind.FingerCancelled: GetOrAdd(e.Number).EndPress(); RemoveFinger(e.Number); break;
            case InputQueue.EventKind.FocusLost: CancelAll(); break;
            case InputQueue.EventKind.Wheel: GetOrAdd(0).Scroll(e.Position); break;
            default: TextField.Focused?.HandleEvent(e); break;
        }
    }

    static UiPointer GetOrAdd(int finger)
    {
        foreach (UiPointer pointer in Pointers)
            if (pointer.Finger == finger)
                return pointer;
        var newPointer = new UiPointer(Input.Pointer.Position, finger);
        Pointers.Add(newPointer);
        return newPointer;
    }

    /// <summary>Removes a finger after its touch. The mouse always stays.</summary>
    static void RemoveFinger(int finger)
    {
        if (finger == 0)
            return;
        GetOrAdd(finger).Leave();
        Pointers.RemoveAll(p => p.Finger == finger);
    }

    static void CancelAll()
    {
        foreach (UiPointer pointer in Pointers)
            pointer.Leave();
        Pointers.Clear();
    }
}
