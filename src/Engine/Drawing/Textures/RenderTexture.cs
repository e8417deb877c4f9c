namespace Engine;

/// <summary>A texture cameras can render to.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    internal override int MipLevelCount => 1;

    /// <summary>Returns a copy of the current pixels.</summary>
    public Task<Texture> ReadBack() => Task.FromResult(Loop.Host.Renderer?.ReadPixels(this) ?? new Texture(Width, Height));
}
