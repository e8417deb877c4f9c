namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Blocks a level's controls, except for those a tutorial step needs. Screens aren't affected.</summary>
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
        _blockingTopCanvasRoot = Object.Add(new SceneObject("input blocker", active: false) { new Canvas { Order = CanvasOrder.InputBlocker }, new Image { Color = Color.Clear } });
    }

    /// <summary>Returns whether a control may react to its key.</summary>
    public static bool Allows(Component control) => !_inst.IsEnabled || _inst._targets.Contains(control);

    /// <summary>Finds everything the player could press at this pixel, from front to back.</summary>
    public static void FindHits(Vector2 pixel, List<UiHit> hits)
    {
        UiInput.FindHits(pixel, hits);
        if (hits is [var front, ..] && front.Object == _inst._blockingTopCanvasRoot)
            hits.RemoveAll(static hit => GetReceiver(hit) is not { } receiver || !_inst._targets.Contains(receiver));
    }

    /// <summary>Starts or stops blocking the level's controls.</summary>
    public void Enable(bool enable)
    {
        _blockingTopCanvasRoot.Active = enable;
        ReleaseAll();
    }

    /// <summary>Allows the player to use this control while others are blocked.</summary>
    public void AddTarget(Component control) => _targets.Add(control);

    /// <summary>Blocks all controls again and releases those the player is holding.</summary>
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
        _pressed.AddRange(FindTargetsUnderPointer());
        SimulateEvent<IPointerDown>([.. _pressed]);
    }

    /// <summary>Releases everything that was pressed. Only controls still under the pointer receive a click.</summary>
    void Release()
    {
        Component[] clickedControls = [.. _pressed.Intersect(FindTargetsUnderPointer())];
        ReleaseAll();
        SimulateEvent<IClick>(clickedControls);
    }

    void ReleaseAll()
    {
        Component[] heldControls = [.. _pressed];
        _pressed.Clear();
        SimulateEvent<IPointerUp>(heldControls);
    }

    IEnumerable<Component> FindTargetsUnderPointer()
    {
        FindHits(Input.Pointer.Position, _hits);
        return _hits.Select(GetReceiver).OfType<Component>().Where(_targets.Contains).Distinct();
    }

    static void SimulateEvent<T>(Component[] targets) where T : class
    {
        var pointer = new UiPointer(Input.Pointer.Position);
        foreach (Component target in targets)
            if (target.Exists())
                UiInput.Send<T>(target.Object, pointer);
    }

    static Component? GetReceiver(UiHit hit) => hit.Object.GetInParents<IPointerDown>() as Component;
}
