using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The program, its window and what lies around it.</summary>
public static class App
{
    /// <summary>In pixels.</summary>
    public static Vector2 Size => Loop.Host.Size;

    /// <summary>Whether the window is higher than wide.</summary>
    public static bool IsPortrait => Size.Y > Size.X;

    /// <summary>What no notch or rounded corner hides, in pixels.</summary>
    public static Box SafeArea => Loop.Host.SafeArea;

    /// <summary>What shows the window: its size in pixels, and how much larger than usual the system draws on it.</summary>
    public static (Vector2 Size, float Scale) Display => Loop.Host.Display;
    public static bool HasFocus => Loop.HasFocus;
    public static string Clipboard { get => Loop.Host.Clipboard; set => Loop.Host.Clipboard = value; }

    /// <summary>What is written on the key, which depends on the keyboard; null for one that has a name instead, or isn't Latin, and on the manual clock.</summary>
    public static char? KeyLabel(Key key) => Loop.Host.KeyLabel(key);

    /// <summary>Files and links to open, oldest first: from the command line, dropped on the window, or handed over by a second start. Whoever opens one takes it out.</summary>
    public static List<string> OpenRequests { get; private set; } = [];
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The player's; on the manual clock English, so that a script finds the same words on every machine.</summary>
    public static CultureInfo Culture => Loop.Host.HasManualClock ? CultureInfo.GetCultureInfo("en") : CultureInfo.CurrentUICulture;

    /// <summary>The one switch for all developer aids.</summary>
    public static bool IsDeveloperMode => Loop.Host.Options.DeveloperMode;

    /// <summary>Frames a second to aim at in place of the display's own.</summary>
    public static int? FrameRate;

    /// <summary>Set once somebody has asked the program to end.</summary>
    internal static int? ExitCode { get; private set; }

    /// <summary>What the game still does when somebody has asked for the end. The frames go on meanwhile, so it must not take long.</summary>
    public static Func<Task> BeforeQuit = DoNothing;

    /// <summary>After this frame.</summary>
    public static void Quit(int code = 0) => ExitCode ??= code;

    /// <summary>The window's picture; complete after After.FrameEnd.</summary>
    public static Texture Capture() => Loop.Host.Capture();

    /// <summary>Whether there is a window.</summary>
    public static bool HasWindow => Loop.Host.Renderer is not null;

    /// <summary>A part of what the window shows so far, in another size: a JPEG file, some frames later. Null where there is no window, and while the last ones still keep the machine busy.</summary>
    public static Task<byte[]>? CaptureJpeg(Box part, int width, int height) => Loop.Host.Renderer?.CaptureJpeg(part, width, height);

    /// <summary>In the browser. Only web addresses are opened: any other could start a program.</summary>
    public static void OpenLink(string address)
    {
        if (IsWebAddress(address))
            Loop.Host.OpenLink(new(address));
        else
            EngineLog.Error($"'{address}' is no web address.");
    }

    /// <summary>In the player's file manager.</summary>
    public static void OpenFolder(string path) => Loop.Host.OpenLink(new(Path.GetFullPath(path)));

    public static bool IsWebAddress(string? address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? link) && link.Scheme is "http" or "https";

    /// <summary>A file of the player's choice, null if he has none. Fails with a NotSupportedException where nothing can ask him. Endings are written like "png".</summary>
    public static Task<string?> PickFile(params string[] extensions) => Loop.Host.PickFile(extensions);

    /// <summary>A place of the player's choice for a new file, null if he has none. Where nothing can ask him, it is among his downloads.</summary>
    public static Task<string?> SaveFile(string name) => Loop.Host.SaveFile(name);

    /// <summary>What is missing outside keeps the program from going on: tells a person, who needs no trace of the code.</summary>
    internal static Exception ExitWithMessage(string why, int code = 1)
    {
        EngineLog.ToConsole(LogLevel.Info, why);
        Environment.Exit(code);
        return new InvalidOperationException(why);
    }

    [AtStart]
    static void Begin() => (ExitCode, BeforeQuit, OpenRequests, FrameRate) = (null, DoNothing, [.. Loop.Host.Options.OpenRequests], null);

    static Task DoNothing() => Task.CompletedTask;
}
