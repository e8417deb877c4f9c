using Mirevale.DevTools;

namespace Korvo;

/// <summary>The developer console: a window with a button for each action, and an overlay for text that changes every frame. The window opens with Tab or a button on the screen.</summary>
[Order(1000)]
public class Console : Component
{
    const string ButtonLocationKey = "ConsoleButtonLocationIndex";
    const int MaxOverlayLines = 100;

    /// <summary>The positions the console's button can have. Each is the centre of the button, as a fraction of the screen size.</summary>
    static readonly Vector2[] ButtonLocations = [new(0.95f, 0.5f), new(0.5f, 0.95f), new(0.05f, 0.5f)];

    static readonly Vector2 ButtonSize = new(0.1f, 0.1f);

    static Console? inst;

    public ConsoleWindow Window;
    public MButton DevButton;
    public UiRect ButtonRect;
    public Label Overlay;

    readonly Queue<string> _overlayLogEntries = [];
    int _currentPositionIndex;

    public bool IsInitialized { get; private set; }

    public bool IsShown => Window.State.Value is UIContainerState.Showing or UIContainerState.IsShown;

    /// <summary>Shows a line on the overlay for the current frame only.</summary>
    public static void LogGUI(string message)
    {
        if (!inst.Exists())
            return;
        inst._overlayLogEntries.Enqueue(message);
        if (inst._overlayLogEntries.Count > MaxOverlayLines)
            inst._overlayLogEntries.Dequeue();
    }

    /// <summary>Moves the console's button to the next edge of the screen.</summary>
    [ConsoleAction(0)]
    public static void MoveDevButton()
    {
        inst!.PlaceButton((inst._currentPositionIndex + 1) % ButtonLocations.Length);
        Prefs.Set(ButtonLocationKey, inst._currentPositionIndex);
        Prefs.Save();
    }

    public void ToggleConsole() => ShowWindow(!IsShown);

    public void ShowWindow(bool enable)
    {
        if (enable)
            Window.Show();
        else
            Window.Hide();
    }

    protected override void OnFrame()
    {
        if (!Game.config.IsDevModeOrEditor)
            return;
        if (!IsInitialized)
            Init();
        if (InputSystem.GetKeyDown(InputAction.Console))
            ToggleConsole();
    }

    protected override void OnLateFrame()
    {
        Overlay.Text = string.Join('\n', _overlayLogEntries);
        Overlay.Object.Parent!.Active = Overlay.Text != "";
        _overlayLogEntries.Clear();
    }

    void Init()
    {
        IsInitialized = true;
        inst = this;
        PlaceButton(Math.Clamp(Prefs.Int(ButtonLocationKey), 0, ButtonLocations.Length - 1));
        DevButton.OnClickEvent += ToggleConsole;
        DevButton.Enable(Game.config.ShowDevConsoleButton);
    }

    void PlaceButton(int index)
    {
        _currentPositionIndex = index;
        (ButtonRect.AnchorLow, ButtonRect.AnchorHigh) = Box.FromCenter(ButtonLocations[index], ButtonSize);
    }

    [Template("Debug/Console")]
    static SceneObject Build()
    {
        SceneObject window = ConsoleWindow.Build();
        var console = new Console
        {
            Window = window.Get<ConsoleWindow>()!,
            DevButton = ConsoleWindow.CreateButton("Dev(TAB)"),
            ButtonRect = UiRect.Fill(),
            Overlay = new Label { FontSize = 20, CatchesPointer = false },
        };
        console.DevButton.Root.Object.Active = false;
        return new("Console")
        {
            new Canvas { Order = CanvasOrder.Console }, console, new DebugManager(),
            window,
            new SceneObject("button") { console.ButtonRect, console.DevButton.Object },
            new SceneObject("overlay")
            {
                UiRect.At(Anchor.TopLeft, default), new FitContent { Width = true },
                new Image { Color = Palette.Ink.Faded(0.8f), CatchesPointer = false },
                new Column { Padding = new(12, 8) },
                new SceneObject("lines") { console.Overlay },
            },
        };
    }
}
