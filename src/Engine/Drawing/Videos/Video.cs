using SkiaSharp;

namespace Engine;

/// <summary>A silent video. Whoever opens it must dispose of it.</summary>
public sealed class Video : IDisposable
{
    readonly int[] _milliseconds;
    readonly Func<int, SKPixmap, SKCodecResult> _read;
    readonly SKCodec? _codec;

    /// <summary>The current frame, top row first. Kept because most frames only store what has changed since the previous one.</summary>
    readonly uint[] _canvas;
    int _current;
    Task<bool>? _pendingRead;

    Video(SKSizeI size, IEnumerable<int> milliseconds, Func<int, SKPixmap, SKCodecResult> read, SKCodec? codec = null)
    {
        (_milliseconds, _read, _codec, Texture) = ([.. milliseconds], read, codec, new(size.Width, size.Height));
        _canvas = new uint[size.Width * size.Height];
    }

    /// <summary>The texture that shows the current frame.</summary>
    public Texture Texture { get; }

    /// <summary>How long to show the current frame.</summary>
    public double FrameSeconds => _milliseconds[_current] / 1000.0;

    /// <summary>Opens an animated WebP. Returns null if it is broken, too large or in another format. Works on any thread.</summary>
    public static Video? Open(byte[] file, int maxSide)
    {
        using SKData data = SKData.CreateCopy(file);
        SKCodec? codec = SKCodec.Create(data);
        if (codec is { EncodedFormat: SKEncodedImageFormat.Webp, FrameCount: > 1 } && codec.Info.Width <= maxSide && codec.Info.Height <= maxSide)
        {
            SKCodecFrameInfo[] pictures = codec.FrameInfo;
            var video = new Video(codec.Info.Size, pictures.Select(static picture => picture.Duration), (picture, canvas) => Read(codec, pictures, picture, canvas), codec);
            if (video.Begin())
                return video;
        }
        codec?.Dispose();
        return null;
    }

    /// <summary>Creates a video from frames of the same size. Works on any thread.</summary>
    public static Video FromFrames(IReadOnlyList<VideoFrame> pictures)
    {
        var video = new Video(pictures[0].Size, pictures.Select(static picture => picture.Milliseconds), (picture, canvas) => pictures[picture].Read(canvas));
        video.Begin();
        return video;
    }

    /// <summary>Shows the next frame, and completes once the texture is updated. Starts over after the last frame and skips broken ones.</summary>
    public async Task ShowNext()
    {
        int next = (_current + 1) % _milliseconds.Length;
        if (await (_pendingRead = Worker.Run(() => Read(next))))
            Show();
        _current = next;
    }

    public void Dispose()
    {
        Texture.Dispose();
        Close().Forget();
    }

    async Task Close()
    {
        if (_pendingRead != null)
            await _pendingRead;
        _codec?.Dispose();
    }

    bool Begin()
    {
        bool isRead = Read(0);
        if (isRead)
            Show();
        return isRead;
    }

    bool Read(int picture)
    {
        SKCodecResult result = SKCodecResult.InvalidInput;
        _canvas.WithPixmap(Texture.Width, canvas => result = _read(picture, canvas));
        return result == SKCodecResult.Success;
    }

    static SKCodecResult Read(SKCodec codec, SKCodecFrameInfo[] pictures, int picture, SKPixmap canvas)
    {
        bool isChange = pictures[picture].RequiredFrame >= 0 && pictures[picture - 1].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
        return codec.GetPixels(canvas.Info, canvas.GetPixels(), canvas.RowBytes, isChange ? new(picture, picture - 1) : new(picture));
    }

    void Show()
    {
        _canvas.CopyTo(Texture.Pixels);
        Texture.Flip(Texture.Pixels, Texture.Width);
        Texture.Upload();
    }
}
