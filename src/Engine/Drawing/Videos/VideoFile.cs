using SkiaSharp;

namespace Engine;

/// <summary>Writes animated WebP files, which browsers can play.</summary>
public static class VideoFile
{
    /// <summary>Low enough to keep a seven-second video at 640 × 360 below 2 MB, but high enough for clean outlines.</summary>
    const int Quality = 50;

    const int FileHeaderSize = 12, FrameHeaderSize = 16;
    const int AnimationFlag = 2;
    const byte NoBlendFlag = 2;

    /// <summary>Encodes frames of the same size. Uses only half the cores, because the game is still running.</summary>
    public static byte[] Write(IReadOnlyList<VideoFrame> frames)
    {
        SKSizeI size = frames[0].Size;
        byte[][] encoded = [.. frames.AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 2)).Select(frame => Encode(frame, size))];
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        Begin("RIFF"u8, 0);
        file.Write("WEBP"u8);
        Begin("VP8X"u8, 10);
        file.Write(AnimationFlag);
        WriteSize();
        Begin("ANIM"u8, 6);
        file.Write(new byte[6]);   // loop forever
        for (int i = 0; i < encoded.Length; i++)
        {
            Begin("ANMF"u8, FrameHeaderSize + encoded[i].Length - FileHeaderSize);
            file.Write(new byte[6]);   // frame offset: 0, 0
            WriteSize();
            Write24(frames[i].Milliseconds);
            file.Write(NoBlendFlag);
            file.Write(encoded[i], FileHeaderSize, encoded[i].Length - FileHeaderSize);
        }
        stream.Position = 4;
        file.Write((int)stream.Length - 8);
        return stream.ToArray();

        void Begin(ReadOnlySpan<byte> name, int length)
        {
            file.Write(name);
            file.Write(length);
        }

        void WriteSize()
        {
            Write24(size.Width - 1);
            Write24(size.Height - 1);
        }

        void Write24(int number)
        {
            file.Write((ushort)number);
            file.Write((byte)(number >> 16));
        }
    }

    /// <summary>Encodes a frame. Leaves out the colour profile, because <see cref="Write"/> expects the image data right after the file header.</summary>
    static byte[] Encode(VideoFrame frame, SKSizeI size)
    {
        using var canvas = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using SKPixmap pixels = canvas.PeekPixels();
        frame.Read(pixels);
        using SKData file = pixels.Encode(SKEncodedImageFormat.Webp, Quality)!;
        return file.ToArray();
    }
}
