namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>A gate before the controls of a level: while it is shut, pointers and keys reach only those that a lesson names. Screens lie before it and can always be used.</summary>
public class UISimulatedInput : Component
{
    static UISimulatedInput _inst;

    readonly List<Component> _targets = [], _pressed = [];
    readonly List<UiHit> _hits = new(32);
    SceneObject _blockingTopCanvasRoot;

    public bool IsEnabled => _blockingTopCanvasRoot.Active;

    public void Init()
    {
        _inst = this;
        _blockingTopCanvasRoot = Object.Add(new SceneObject("gate", active: false) { new Canvas { Order = CanvasOrder.InputBlocker }, new Image { Color = Color.Clear } });
    }

    /// <summary>Whether the key of a control may do something.</summary>
    public static bool Allows(Component control) => !_inst.IsEnabled || _inst._targets.Contains(control);

    /// <summary>Everything that the player could press there, the frontmost first.</summary>
    public static void HitsAt(Vector2 pixel, List<UiHit> hits)
    {
        UiInput.HitsAt(pixel, hits);
        if (hits is [var front, ..] && front.Object == _inst._blockingTopCanvasRoot)
            hits.RemoveAll(static hit => ReceiverOf(hit) is not { } receiver || !_inst._targets.Contains(receiver));
    }

    /// <summary>Shuts the gate or opens it.</summary>
    public void Enable(bool enable)
    {
        _blockingTopCanvasRoot.Active = enable;
        ReleaseAll();
    }

    /// <summary>A control that hears of presses.</summary>
    public void AddTarget(Component control) => _targets.Add(control);

    /// <summary>What is held of them is let go.</summary>
    public void ClearTargets()
    {
        _targets.Clear();
        ReleaseAll();
    }

    public void Tick()
    {
        if (!IsEnabled)
            return;
        if (Input.Pointer.Pressed)
            Press();
        if (Input.Pointer.Released)
            Release();
    }

    void Press()
    {
        _pressed.AddRange(TargetsUnderPointer());
        SimulateEvent<IPointerDown>([.. _pressed]);
    }

    /// <summary>Whoever got the press hears of its end, wherever that is; a click ends where it began.</summary>
    void Release()
    {
        Component[] clicked = [.. _pressed.Intersect(TargetsUnderPointer())];
        ReleaseAll();
        SimulateEvent<IClick>(clicked);
    }

    void ReleaseAll()
    {
        Component[] held = [.. _pressed];
        _pressed.Clear();
        SimulateEvent<IPointerUp>(held);
    }

    IEnumerable<Component> TargetsUnderPointer()
    {
        HitsAt(Input.Pointer.Position, _hits);
        return _hits.Select(ReceiverOf).OfType<Component>().Where(_targets.Contains).Distinct();
    }

    static void SimulateEvent<T>(Component[] targets) where T : class
    {
        var pointer = new UiPointer(Input.Pointer.Position);
        foreach (Component target in targets)
            if (target.Exists())
                UiInput.Send<T>(target.Object, pointer);
    }

    static Component? ReceiverOf(UiHit hit) => hit.Object.GetInParents<IPointerDown>() as Component;
}
