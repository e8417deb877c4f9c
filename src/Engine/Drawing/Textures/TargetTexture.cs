namespace Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class TargetTexture(int width, int height) : Texture(width, height)
{
    internal override int Levels => 1;

    /// <summary>Its pixels as they are now, as a texture that stays so.</summary>
    public Task<Texture> ReadBack() => Task.FromResult(Loop.Host.Renderer?.ReadPixels(this) ?? new Texture(Width, Height));
}
