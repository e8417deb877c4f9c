using System.Numerics;

namespace Engine;

/// <summary>The world outside: gives time and input, shows pictures, may play sound.</summary>
public interface IHost : IDisposable
{
    StartOptions Options { get; }

    /// <summary>Time moves by equal frames only, so the same script gives the same run.</summary>
    bool HasManualClock { get; }

    /// <summary>A device asks for sound by itself. Without one the clock moves the voices.</summary>
    bool HasSound { get; }

    /// <summary>In pixels.</summary>
    Vector2 Size { get; }

    /// <summary>What no notch or rounded corner hides, in pixels.</summary>
    Box SafeArea { get; }

    /// <summary>What shows the window: its size in pixels, and how much larger than usual the system draws on it.</summary>
    (Vector2 Size, float Scale) Display { get; }

    /// <summary>Frames a second aimed at.</summary>
    int FrameRate { get; }

    /// <summary>Null while nobody looks: cameras and canvases then don't draw.</summary>
    IRenderer? Renderer { get; }

    string Clipboard { get; set; }

    /// <summary>What is written on the key, which depends on the keyboard; null for one that has a name instead, or isn't Latin.</summary>
    char? KeyLabel(Key key) => null;

    /// <summary>Waits for the next frame's turn, writes what happened into the input, and gives the real seconds since the last one.</summary>
    double NextFrame(InputQueue input);

    /// <summary>The frame's picture is complete.</summary>
    void Present();

    /// <summary>Nobody sees or reaches it any more, while the last things are still saved.</summary>
    void Close();

    /// <summary>What the window shows, drawn anew; also where nobody looks.</summary>
    Texture Capture();

    /// <summary>In the player's browser; a folder in his file manager.</summary>
    void OpenLink(Uri address);

    /// <summary>A file of the player's choice, null if he has none. Fails with a NotSupportedException where nothing can ask him.</summary>
    Task<string?> PickFile(string[] extensions);

    /// <summary>A place of the player's choice for a new file, null if he has none. Where nothing can ask him, it is among his downloads.</summary>
    Task<string?> SaveFile(string name);
}
