using System.Numerics;

namespace Engine;

/// <summary>Nothing outside: for tests that call the frames themselves.</summary>
public class BareHost : IHost
{
    public StartOptions Options { get; set; } = new() { Headless = true };
    public bool HasManualClock => true;
    public bool HasSound { get; init; }
    public Vector2 Size { get => Options.Size ?? StartOptions.UsualSize; set => Options = Options with { Size = value }; }
    public virtual Box SafeArea => new(default, Size);
    public (Vector2 Size, float Scale) Display => (Size, 1);
    public int Rate => Options.Rate;
    public virtual IPainter? Painter => null;
    public string Clipboard { get; set; } = "";

    public double NextFrame(InputState input) => 1.0 / Rate;
    public void Show() { }
    public void Close() { }

    public virtual Texture Capture()
    {
        Loop.Draw();
        return Painter?.Read(null) ?? new Texture((int)Size.X, (int)Size.Y);
    }

    public void OpenLink(Uri address) => EngineLog.Info($"Link opened: {address}");
    public Task<string?> PickFile(string[] endings) => Task.FromResult<string?>(null);
    public Task<string?> SaveFile(string name) => Task.FromResult<string?>(Path.Combine(Files.Data, "Downloads", name));
    public virtual void Dispose() { }
}
