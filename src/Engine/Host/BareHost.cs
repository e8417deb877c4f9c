using System.Numerics;

namespace Engine;

/// <summary>A host without a window, sound or input, for tests that run frames themselves.</summary>
public class BareHost : IHost
{
    public StartOptions Options { get; set; } = new() { Headless = true };
    public bool HasManualClock => true;
    public bool HasSound { get; init; }
    public Vector2 Size { get => Options.Size ?? StartOptions.DefaultSize; set => Options = Options with { Size = value }; }
    public virtual Box SafeArea => new(default, Size);
    public (Vector2 Size, float Scale) Display => (Size, 1);
    public int FrameRate => Options.FrameRate;
    public virtual IRenderer? Renderer => null;
    public string Clipboard { get; set; } = "";

    public double NextFrame(InputQueue input) => 1.0 / FrameRate;
    public void Present() { }
    public void Close() { }

    public virtual Texture Capture()
    {
        Loop.Draw();
        return Renderer?.ReadPixels(null) ?? new Texture((int)Size.X, (int)Size.Y);
    }

    public void OpenLink(Uri address) => EngineLog.Info($"Link opened: {address}");
    public Task<string?> PickFile(string[] extensions) => Task.FromResult<string?>(null);
    public Task<string?> PickSavePath(string name) => Task.FromResult<string?>(Path.Combine(Files.Data, "Downloads", name));
    public virtual void Dispose() { }
}
