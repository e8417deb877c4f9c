using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Mirevale.Tests;

/// <summary>A screen that nobody sees, on which the real program opens its real window, with a mouse.</summary>
sealed partial class VirtualScreen : IDisposable
{
    /// <summary>Where programs keep their files, below the folder in which they run. It doesn't exist at first, as on a new system.</summary>
    public const string DataHome = "share";

    /// <summary>Seconds that a busy machine may take for anything.</summary>
    const int Patience = 300;

    readonly List<Process> _needed = [];
    readonly Process _server;
    readonly string _name;

    public VirtualScreen()
    {
        _server = Start("Xvfb", "", "-noreset", "-displayfd", "1", "-screen", "0", "1280x800x24");
        _name = ":" + (_server.StandardOutput.ReadLine() ?? throw Ended(_server));
    }

    /// <summary>Runs a program whose output can be read, far from the screen, speakers and savings of whoever runs the tests.</summary>
    public Process Start(string program, string folder, params string[] arguments)
    {
        Process process = Run(program, folder, arguments);
        _needed.Add(process);
        return process;
    }

    Process Run(string program, string folder, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = _name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";   // whoever looks for Wayland first may complain that there is none
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment["XDG_DATA_HOME"] = Path.Combine(folder, DataHome);
        return Process.Start(start)!;
    }

    /// <summary>A program that ends while a test waits fails it at once, with what it said.</summary>
    public bool Until(Func<bool> condition) => SpinWait.SpinUntil(() => _needed.Find(static process => process.HasExited) is { } gone ? throw Ended(gone) : condition(), Patience * 1000);

    /// <summary>Waits for a window with this title. A search fails if any window goes while it looks.</summary>
    public nint Window(string title)
    {
        nint window = 0;
        Assert.True(Until(() => nint.TryParse(Do("search", "--onlyvisible", "--name", $"^{title}$"), out window)));
        return window;
    }

    /// <summary>Points of a window count from its top-left corner.</summary>
    public void Click(nint window, int x, int y) => Do("mousemove", "--window", $"{window}", $"{x}", $"{y}", "click", "1");

    public void Press(string keys) => Do("key", keys);

    public void Move(nint window, int x, int y, int width, int height) => Do("windowmove", $"{window}", $"{x}", $"{y}", "windowsize", $"{window}", $"{width}", $"{height}");

    /// <summary>Waits until a window is there.</summary>
    public bool IsAt(nint window, int x, int y, int width, int height) =>
        Until(() => Do("getwindowgeometry", "--shell", $"{window}").Contains($"X={x}\nY={y}\nWIDTH={width}\nHEIGHT={height}\n"));

    /// <summary>What a window shows in a part of it.</summary>
    public string Look(nint window, int x, int y, int width, int height)
    {
        nint display = XOpenDisplay(_name), image = XGetImage(display, window, x, y, width, height, -1, 2);
        byte[] pixels = new byte[width * height * 4];
        Marshal.Copy(Marshal.ReadIntPtr(image, 16), pixels, 0, pixels.Length);
        XCloseDisplay(display);
        return Convert.ToHexString(pixels);
    }

    /// <summary>As the cross in the window's corner does. Waits for the end.</summary>
    public void Close(Process program, nint window)
    {
        nint display = XOpenDisplay(_name);
        var message = new ClientMessage { Type = 33, Window = window, Kind = XInternAtom(display, "WM_PROTOCOLS", false), Format = 32, Data = XInternAtom(display, "WM_DELETE_WINDOW", false) };
        XSendEvent(display, window, false, 0, ref message);
        XCloseDisplay(display);
        program.WaitForExit();
        _needed.Remove(program);
    }

    public void Dispose()
    {
        _server.Kill();
        _server.Dispose();
    }

    static Exception Ended(Process process) => new InvalidOperationException($"{process.StartInfo.FileName} has ended: {process.StandardError.ReadToEnd()}");

    string Do(params string[] deed)
    {
        using Process tool = Run("timeout", "", [$"{Patience}", "xdotool", .. deed]);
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

    const string X = "libX11.so.6";
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);
    [LibraryImport(X)] private static partial int XSendEvent(nint display, nint window, [MarshalAs(UnmanagedType.Bool)] bool propagate, nint mask, ref ClientMessage message);
    [LibraryImport(X)] private static partial nint XGetImage(nint display, nint window, int x, int y, int width, int height, nint planes, int format);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
}
