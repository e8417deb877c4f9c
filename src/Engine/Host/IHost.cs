using System.Numerics;

namespace Engine;

/// <summary>The world outside: gives time and input, shows pictures, may play sound.</summary>
public interface IHost : IDisposable
{
    /// <summary>Time moves by equal frames only, so the same script gives the same run.</summary>
    bool HasManualClock { get; }

    /// <summary>The closing of the window, or the script's end.</summary>
    bool IsOver { get; }

    /// <summary>In pixels.</summary>
    Vector2 Size { get; }

    /// <summary>Frames a second aimed at.</summary>
    int Rate { get; }

    /// <summary>Null while nobody looks: cameras and canvases then don't draw.</summary>
    IPainter? Painter { get; }

    /// <summary>Waits for the next frame's turn, writes what happened into the input, and gives the real seconds since the last one.</summary>
    double NextFrame(InputState input);
}

/// <summary>Nothing outside: for tests that call the frames themselves.</summary>
public class BareHost : IHost
{
    public bool HasManualClock => true;
    public virtual bool IsOver => false;
    public Vector2 Size { get; init; } = new(1280, 720);
    public int Rate => 60;
    public virtual IPainter? Painter => null;
    public virtual double NextFrame(InputState input) => 1.0 / Rate;
    public virtual void Dispose() { }
}
