namespace Engine;

/// <summary>All who live, as the frame sees them: who has turns in which hook, who is to start, who is to be buried.</summary>
static class Everybody
{
    static readonly HookList[] Turns = [new(Hook.FixedStep), new(Hook.Frame), new(Hook.Animate), new(Hook.LateFrame), new(Hook.Focus), new(Hook.Pause), new(Hook.Quit)];
    static readonly List<Component> Newcomers = [];
    static readonly List<Living> Dead = [];

    public static void Join(Component c)
    {
        foreach (HookList turns in Turns)
            if (c.Hooks.Has(turns.Hook))
                turns.Add(c);
    }

    public static void StartSoon(Component c) => Newcomers.Add(c);
    public static void Bury(Living dead) => Dead.Add(dead);

    public static void Call(Hook hook)
    {
        foreach (HookList turns in Turns)
            if (turns.Hook == hook)
                turns.Run();
    }

    /// <summary>The list may grow meanwhile: whoever is made in OnStarted starts right after.</summary>
    public static void Start()
    {
        for (int i = 0; i < Newcomers.Count; i++)
            Newcomers[i].Start();
        Newcomers.Clear();
    }

    /// <summary>The list may grow meanwhile: whoever dies in a last hook is buried in the same frame.</summary>
    public static void TellLastHooks()
    {
        if (Dead.Count == 0)
            return;
        for (int i = 0; i < Dead.Count; i++)
        {
            TellLast(Dead[i], Hook.Disabled);
            TellLast(Dead[i], Hook.Destroyed);
        }
        Dead.Clear();
        foreach (HookList turns in Turns)
            turns.Tidy();
    }

    public static void Forget()
    {
        foreach (HookList turns in Turns)
            turns.Clear();
        Newcomers.Clear();
        Dead.Clear();
    }

    static void TellLast(Living dead, Hook hook)
    {
        if (dead is Component single)
            single.TellLast(hook);
        else
            foreach (Component c in Walk.LeavesFirst((SceneObject)dead))
                c.TellLast(hook);
    }
}
