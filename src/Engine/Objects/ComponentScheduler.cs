namespace Engine;

/// <summary>Keeps track of components with per-frame hooks, components waiting for OnStarted, and destroyed ones waiting for their final hooks.</summary>
static class ComponentScheduler
{
    static readonly HookList[] HookLists = [new(Hook.FixedStep), new(Hook.Frame), new(Hook.Animate), new(Hook.LateFrame), new(Hook.Focus), new(Hook.Pause), new(Hook.Quit)];
    static readonly List<Component> PendingStarts = [];
    static readonly List<Destroyable> Destroyed = [];

    public static void Register(Component c)
    {
        foreach (HookList list in HookLists)
            if (c.Hooks.Has(list.Hook))
                list.Add(c);
    }

    public static void QueueStart(Component c) => PendingStarts.Add(c);
    public static void QueueFinalHooks(Destroyable destroyed) => Destroyed.Add(destroyed);

    public static void Call(Hook hook)
    {
        foreach (HookList list in HookLists)
            if (list.Hook == hook)
                list.Run();
    }

    /// <summary>Calls OnStarted on all waiting components, including those created by another component's OnStarted.</summary>
    public static void StartQueued()
    {
        for (int i = 0; i < PendingStarts.Count; i++)
            PendingStarts[i].Start();
        PendingStarts.Clear();
    }

    /// <summary>Calls the final hooks of everything that was destroyed, including anything destroyed by these hooks.</summary>
    public static void CallFinalHooks()
    {
        if (Destroyed.Count == 0)
            return;
        for (int i = 0; i < Destroyed.Count; i++)
        {
            CallFinalHook(Destroyed[i], Hook.Disabled);
            CallFinalHook(Destroyed[i], Hook.Destroyed);
        }
        Destroyed.Clear();
        foreach (HookList list in HookLists)
            list.RemoveDestroyed();
    }

    public static void Clear()
    {
        foreach (HookList list in HookLists)
            list.Clear();
        PendingStarts.Clear();
        Destroyed.Clear();
    }

    static void CallFinalHook(Destroyable destroyed, Hook hook)
    {
        if (destroyed is Component component)
            component.CallFinalHook(hook);
        else
            foreach (Component c in Walk.LeavesFirst((SceneObject)destroyed))
                c.CallFinalHook(hook);
    }
}
