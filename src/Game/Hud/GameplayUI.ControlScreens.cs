namespace Mirevale.Hud;

/// <summary>Manages the stack of control screens. Code that pushes a screen must also pop it, even if there are others on top by then.</summary>
public partial class GameplayUI
{
    public UiRect ControlScreensContainer;

    readonly EngineLogger _log = new("GameplayUI");
    readonly List<ControlScreen> _controlScreensStack = [];   // the last one is on top

    public IReadOnlyList<ControlScreen> ControlScreensStack => _controlScreensStack;

    public ControlScreen? CurrentScreen => _controlScreensStack.LastOrDefault();

    /// <summary>Creates a control screen. The caller has to set it up, initialise it and push it onto the stack.</summary>
    public T InstantiateControlScreen<T>(Template template) where T : ControlScreen => template.Create<T>(ControlScreensContainer.Object);

    public void PushControlScreen(ControlScreen screen)
    {
        _log.Debug($"PushControlScreen {screen.Object.Name}");
        CurrentScreen?.Show(false);
        _controlScreensStack.Add(screen);
        screen.Show(true);
    }

    /// <summary>Removes a screen from the stack, even if it isn't on top. Does nothing if it isn't in the stack.</summary>
    public void PopControlScreen(ControlScreen screen, bool destroy)
    {
        bool wasOnTop = screen == CurrentScreen;
        if (!_controlScreensStack.Remove(screen))
            return;
        if (wasOnTop)
            screen.Show(false);
        if (destroy)
            Discard(screen);
        if (wasOnTop)
            CurrentScreen?.Show(true);
    }

    /// <summary>Adds a screen below all others. It only appears once all others have been removed.</summary>
    void InsertAtBottom(ControlScreen screen)
    {
        _controlScreensStack.Insert(0, screen);
        screen.Show(screen == CurrentScreen);
    }

    void DisposeControlScreens()
    {
        CurrentScreen?.Show(false);
        foreach (ControlScreen screen in Enumerable.Reverse(_controlScreensStack))
            Discard(screen);
        _controlScreensStack.Clear();
    }

    static void Discard(ControlScreen screen)
    {
        screen.Dispose();
        screen.Object.Destroy();
    }
}
