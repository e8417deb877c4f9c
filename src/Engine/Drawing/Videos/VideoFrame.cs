using SkiaSharp;

namespace Engine;

/// <param name="File">A JPEG.</param>
/// <param name="Milliseconds">For how long it is seen.</param>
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
