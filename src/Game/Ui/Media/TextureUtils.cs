namespace Mirevale.Ui.Media;

public static class TextureUtils
{
    /// <summary>Crops a texture to its central square, scales it and makes it opaque.</summary>
    public static Texture CropAndResize(Texture source, int targetSize)
    {
        int side = Math.Min(source.Width, source.Height);
        using Texture square = source.Crop((source.Width - side) / 2, (source.Height - side) / 2, side, side);
        Texture icon = square.Resize(targetSize, targetSize);
        foreach (ref uint pixel in icon.Pixels.AsSpan())
            pixel |= 0xFF000000;
        return icon;
    }
}
