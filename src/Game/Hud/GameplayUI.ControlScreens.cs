namespace Mirevale.Hud;

/// <summary>The control screens lie on a stack. Whoever puts one there takes it away again, wherever it lies by then.</summary>
public partial class GameplayUI
{
    public UiRect ControlScreensContainer;

    readonly EngineLogger _log = new("GameplayUI");

    /// <summary>The last one is the top.</summary>
    readonly List<ControlScreen> _controlScreensStack = [];

    public IReadOnlyList<ControlScreen> ControlScreensStack => _controlScreensStack;

    public ControlScreen? CurrentScreen => _controlScreensStack.LastOrDefault();

    /// <summary>Whoever asks for it then sets it up, initialises it and pushes it.</summary>
    public T InstantiateControlScreen<T>(Template template) where T : ControlScreen => template.Create<T>(ControlScreensContainer.Object);

    public void PushControlScreen(ControlScreen screen)
    {
        _log.Debug($"PushControlScreen {screen.Object.Name}");
        CurrentScreen?.Show(false);
        _controlScreensStack.Add(screen);
        screen.Show(true);
    }

    /// <summary>One that isn't on the stack, or no longer, changes nothing.</summary>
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

    /// <summary>Below all others: it is seen once they are gone.</summary>
    void PutAtBottom(ControlScreen screen)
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
