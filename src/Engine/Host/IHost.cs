using System.Numerics;

namespace Engine;

/// <summary>Connects the engine to the outside world: provides time and input, presents frames, and may play sound.</summary>
public interface IHost : IDisposable
{
    StartOptions Options { get; }

    /// <summary>Whether time advances in equal steps, so that the same script always produces the same run.</summary>
    bool HasManualClock { get; }

    /// <summary>Whether an audio device requests samples. Without one, the clock advances the sounds.</summary>
    bool HasSound { get; }

    /// <summary>The window size in pixels. Hosts without a window pretend to have one.</summary>
    Vector2 Size { get; }

    /// <summary>See <see cref="App.SafeArea"/>.</summary>
    Box SafeArea { get; }

    /// <summary>See <see cref="App.Display"/>.</summary>
    (Vector2 Size, float Scale) Display { get; }

    /// <summary>The target frame rate.</summary>
    int FrameRate { get; }

    /// <summary>Null while nothing needs to be drawn. Cameras and canvases then skip rendering.</summary>
    IRenderer? Renderer { get; }

    string Clipboard { get; set; }

    /// <summary>See <see cref="App.GetKeyLabel"/>.</summary>
    char? GetKeyLabel(Key key) => null;

    /// <summary>Waits until the next frame is due, adds new events to the input, and returns the seconds since the previous frame (real time).</summary>
    double NextFrame(InputQueue input);

    /// <summary>Called once the frame has been drawn.</summary>
    void Present();

    /// <summary>Hides the window and stops accepting files while the last saves are still being written.</summary>
    void Close();

    /// <summary>Redraws the current frame and returns it, even without a visible window.</summary>
    Texture Capture();

    /// <summary>Opens a web page in the browser, or a folder in the file manager.</summary>
    void OpenLink(Uri address);

    /// <summary>See <see cref="App.PickFile"/>.</summary>
    Task<string?> PickFile(string[] extensions);

    /// <summary>See <see cref="App.PickSavePath"/>.</summary>
    Task<string?> PickSavePath(string name);
}
