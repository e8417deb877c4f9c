using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The program and its window.</summary>
public static class App
{
    /// <summary>The window size in pixels.</summary>
    public static Vector2 Size => Loop.Host.Size;

    public static bool IsPortrait => Size.Y > Size.X;

    /// <summary>The part of the window not hidden by notches or rounded corners, in pixels.</summary>
    public static Box SafeArea => Loop.Host.SafeArea;

    /// <summary>The display the window is on: its size in pixels, and the system's scale factor for everything on it.</summary>
    public static (Vector2 Size, float Scale) Display => Loop.Host.Display;
    public static bool HasFocus => Loop.HasFocus;
    public static string Clipboard { get => Loop.Host.Clipboard; set => Loop.Host.Clipboard = value; }

    /// <summary>Returns the character on a key in the player's keyboard layout. Null if the character isn't Latin, or if the host has a manual clock.</summary>
    public static char? GetKeyLabel(Key key) => Loop.Host.GetKeyLabel(key);

    /// <summary>
    /// Files and links to open, oldest first: from the command line, dropped on the window, or passed on by a second instance. Remove each one when you open
    /// it.
    /// </summary>
    public static List<string> OpenRequests { get; private set; } = [];
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>
    /// The player's language and region. Always English if the host has a manual clock, so that scripts find the same texts on every machine.
    /// </summary>
    public static CultureInfo Culture => Loop.Host.HasManualClock ? CultureInfo.GetCultureInfo("en") : CultureInfo.CurrentUICulture;

    /// <summary>Whether the developer tools are available.</summary>
    public static bool IsDeveloperMode => Loop.Host.Options.DeveloperMode;

    /// <summary>Overrides the display's refresh rate as the target frame rate.</summary>
    public static int? FrameRate;

    /// <summary>Set once the program has been asked to quit.</summary>
    internal static int? ExitCode { get; private set; }

    /// <summary>Work to finish before quitting. Frames keep running until it is done, so it must be quick.</summary>
    public static Func<Task> BeforeQuit = DoNothing;

    /// <summary>Quits after the current frame.</summary>
    public static void Quit(int code = 0) => ExitCode ??= code;

    /// <summary>Takes a screenshot. Wait for <see cref="After.FrameEnd"/> first, or it may show an incomplete frame.</summary>
    public static Texture Capture() => Loop.Host.Capture();

    public static bool HasWindow => Loop.Host.Renderer is not null;

    /// <summary>
    /// Captures part of the window, scaled to the given size. The JPEG file arrives a few frames later. Returns null without a window, or while the machine is
    /// still busy with earlier captures.
    /// </summary>
    public static Task<byte[]>? CaptureJpeg(Box area, int width, int height) => Loop.Host.Renderer?.CaptureJpeg(area, width, height);

    /// <summary>Opens a page in the browser. Rejects anything but web addresses, because other links could start a program.</summary>
    public static void OpenLink(string address)
    {
        if (IsWebAddress(address))
            Loop.Host.OpenLink(new(address));
        else
            EngineLog.Error($"'{address}' isn't a web address.");
    }

    /// <summary>Opens a folder in the player's file manager.</summary>
    public static void OpenFolder(string path) => Loop.Host.OpenLink(new(Path.GetFullPath(path)));

    public static bool IsWebAddress(string? address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? link) && link.Scheme is "http" or "https";

    /// <summary>
    /// Lets the player choose a file. Returns null if they cancel, and throws a <see cref="NotSupportedException"/> if the system has no file dialog.
    /// Extensions are written without a dot, e.g. "png".
    /// </summary>
    public static Task<string?> PickFile(params string[] extensions) => Loop.Host.PickFile(extensions);

    /// <summary>
    /// Lets the player choose where to save a new file. Returns null if they cancel, or a path in their downloads folder if the system has no file dialog.
    /// </summary>
    public static Task<string?> PickSavePath(string name) => Loop.Host.PickSavePath(name);

    /// <summary>Prints a message for the player, without a stack trace, and exits.</summary>
    internal static Exception ExitWithMessage(string message, int code = 1)
    {
        EngineLog.WriteToConsole(LogLevel.Info, message);
        Environment.Exit(code);
        return new InvalidOperationException(message);
    }

    [AtStart]
    static void Begin() => (ExitCode, BeforeQuit, OpenRequests, FrameRate) = (null, DoNothing, [.. Loop.Host.Options.OpenRequests], null);

    static Task DoNothing() => Task.CompletedTask;
}
