using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Mirevale.Tests;

/// <summary>An invisible screen with a mouse, where the real program can open its window.</summary>
sealed partial class VirtualScreen : IDisposable
{
    /// <summary>Where programs keep their files, relative to their working folder. Doesn't exist at first, as on a new system.</summary>
    public const string DataHome = "share";

    const int TimeoutSeconds = 300;   // long enough for a very busy machine

    readonly List<Process> _processes = [];
    readonly Process _displayServer;
    readonly string _displayName;

    public VirtualScreen()
    {
        _displayServer = Start("Xvfb", "", "-noreset", "-displayfd", "1", "-screen", "0", "1280x800x24");
        _displayName = ":" + (_displayServer.StandardOutput.ReadLine() ?? throw CreateExitException(_displayServer));
    }

    /// <summary>Starts a program on this screen, without sound and with its own data folder. Its output can be read.</summary>
    public Process Start(string program, string folder, params string[] arguments)
    {
        Process process = Run(program, folder, arguments);
        _processes.Add(process);
        return process;
    }

    Process Run(string program, string folder, params string[] arguments)
    {
        var startInfo = new ProcessStartInfo(program, arguments) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true };
        startInfo.Environment["DISPLAY"] = _displayName;
        startInfo.Environment["SDL_VIDEO_DRIVER"] = "x11";   // otherwise, SDL may complain that there is no Wayland
        startInfo.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        startInfo.Environment["XDG_DATA_HOME"] = Path.Combine(folder, DataHome);
        return Process.Start(startInfo)!;
    }

    /// <summary>Waits until the condition is met, and returns false if that takes too long. Throws if one of the programs exits first.</summary>
    public bool WaitFor(Func<bool> condition) => SpinWait.SpinUntil(() => _processes.Find(static process => process.HasExited) is { } exited ? throw CreateExitException(exited) : condition(), TimeoutSeconds * 1000);

    /// <summary>Waits for a window with this title. Keeps searching, because a search fails if any window closes in the meantime.</summary>
    public nint WaitForWindow(string title)
    {
        nint window = 0;
        Assert.True(WaitFor(() => nint.TryParse(RunXdotool("search", "--onlyvisible", "--name", $"^{title}$"), out window)));
        return window;
    }

    /// <summary>Clicks at a position in pixels, measured from the window's top left corner.</summary>
    public void Click(nint window, int x, int y) => RunXdotool("mousemove", "--window", $"{window}", $"{x}", $"{y}", "click", "1");

    public void Press(string keys) => RunXdotool("key", keys);

    public void Move(nint window, int x, int y, int width, int height) => RunXdotool("windowmove", $"{window}", $"{x}", $"{y}", "windowsize", $"{window}", $"{width}", $"{height}");

    /// <summary>Waits until the window has this position and size.</summary>
    public bool WaitForBounds(nint window, int x, int y, int width, int height) =>
        WaitFor(() => RunXdotool("getwindowgeometry", "--shell", $"{window}").Contains($"X={x}\nY={y}\nWIDTH={width}\nHEIGHT={height}\n"));

    /// <summary>Returns the pixels in a part of the window, as hexadecimal digits.</summary>
    public string Capture(nint window, int x, int y, int width, int height)
    {
        nint display = XOpenDisplay(_displayName), image = XGetImage(display, window, x, y, width, height, -1, 2);
        byte[] pixels = new byte[width * height * 4];
        Marshal.Copy(Marshal.ReadIntPtr(image, 16), pixels, 0, pixels.Length);
        XCloseDisplay(display);
        return Convert.ToHexString(pixels);
    }

    /// <summary>Closes the window like its close button, and waits until the program has exited.</summary>
    public void Close(Process program, nint window)
    {
        nint display = XOpenDisplay(_displayName);
        var message = new ClientMessage { Type = 33, Window = window, Kind = XInternAtom(display, "WM_PROTOCOLS", false), Format = 32, Data = XInternAtom(display, "WM_DELETE_WINDOW", false) };
        XSendEvent(display, window, false, 0, ref message);
        XCloseDisplay(display);
        program.WaitForExit();
        _processes.Remove(program);
    }

    public void Dispose()
    {
        _displayServer.Kill();
        _displayServer.Dispose();
    }

    static Exception CreateExitException(Process process) => new InvalidOperationException($"{process.StartInfo.FileName} has ended: {process.StandardError.ReadToEnd()}");

    string RunXdotool(params string[] arguments)
    {
        using Process tool = Run("timeout", "", [$"{TimeoutSeconds}", "xdotool", .. arguments]);
        return tool.StandardOutput.ReadToEnd().Trim();
    }

    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct ClientMessage
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display, Window, Kind;
        public int Format;
        public nint Data;
    }

    const string X11Library = "libX11.so.6";
    [LibraryImport(X11Library, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X11Library, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);
    [LibraryImport(X11Library)] private static partial int XSendEvent(nint display, nint window, [MarshalAs(UnmanagedType.Bool)] bool propagate, nint mask, ref ClientMessage message);
    [LibraryImport(X11Library)] private static partial nint XGetImage(nint display, nint window, int x, int y, int width, int height, nint planes, int format);
    [LibraryImport(X11Library)] private static partial int XCloseDisplay(nint display);
}
