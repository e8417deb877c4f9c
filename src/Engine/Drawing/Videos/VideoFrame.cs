using SkiaSharp;

namespace Engine;

/// <param name="File">A JPEG file.</param>
/// <param name="Milliseconds">How long to show the frame.</param>
public readonly record struct VideoFrame(byte[] File, int Milliseconds)
{
    internal SKSizeI Size => SKBitmap.DecodeBounds(File).Size;

    internal SKCodecResult Read(SKPixmap canvas)
    {
        using SKData data = SKData.CreateCopy(File);
        using SKCodec? codec = SKCodec.Create(data);
        return codec?.GetPixels(canvas.Info, canvas.GetPixels()) ?? SKCodecResult.InvalidInput;
    }
}
