namespace Engine;

/// <summary>Pixels that can be drawn. Rows start at the bottom; four bytes a pixel, red first, colours premultiplied.</summary>
public class Texture(int width, int height) : IDisposable
{
    public int Width => width;
    public int Height => height;
    public bool Repeats;

    public virtual void Dispose() { }
}

/// <summary>A texture that cameras draw into.</summary>
public sealed class TargetTexture(int width, int height) : Texture(width, height);
