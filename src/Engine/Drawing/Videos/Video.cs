using SkiaSharp;

namespace Engine;

/// <summary>A silent video. Whoever opens it must dispose of it.</summary>
public sealed class Video : IDisposable
{
    readonly int[] _frameMilliseconds;
    readonly Func<int, SKPixmap, SKCodecResult> _read;
    readonly SKCodec? _codec;

    /// <summary>The current frame, top row first. The next frame is drawn on top of it, because most frames only store what has changed.</summary>
    readonly uint[] _canvas;
    int _current;
    Task<bool>? _pendingRead;

    Video(SKSizeI size, IEnumerable<int> milliseconds, Func<int, SKPixmap, SKCodecResult> read, SKCodec? codec = null)
    {
        (_frameMilliseconds, _read, _codec, Texture) = ([.. milliseconds], read, codec, new(size.Width, size.Height));
        _canvas = new uint[size.Width * size.Height];
    }

    /// <summary>The texture that shows the current frame.</summary>
    public Texture Texture { get; }

    /// <summary>How long to show the current frame, in seconds.</summary>
    public double FrameSeconds => _frameMilliseconds[_current] / 1000.0;

    /// <summary>Opens an animated WebP. Returns null if it is broken, too large or in another format. Works on any thread.</summary>
    public static Video? Open(byte[] file, int maxSide)
    {
        using SKData data = SKData.CreateCopy(file);
        SKCodec? codec = SKCodec.Create(data);
        if (codec is { EncodedFormat: SKEncodedImageFormat.Webp, FrameCount: > 1 } && codec.Info.Width <= maxSide && codec.Info.Height <= maxSide)
        {
            SKCodecFrameInfo[] frames = codec.FrameInfo;
            var video = new Video(codec.Info.Size, frames.Select(static frame => frame.Duration), (frame, canvas) => Read(codec, frames, frame, canvas), codec);
            if (video.TryShowFirst())
                return video;
        }
        codec?.Dispose();
        return null;
    }

    /// <summary>Creates a video from frames of the same size. Works on any thread.</summary>
    public static Video FromFrames(IReadOnlyList<VideoFrame> frames)
    {
        var video = new Video(frames[0].Size, frames.Select(static frame => frame.Milliseconds), (frame, canvas) => frames[frame].Read(canvas));
        video.TryShowFirst();
        return video;
    }

    /// <summary>Shows the next frame, and completes once the texture is updated. Starts over after the last frame and skips broken ones.</summary>
    public async Task ShowNext()
    {
        int next = (_current + 1) % _frameMilliseconds.Length;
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

    bool TryShowFirst()
    {
        bool isRead = Read(0);
        if (isRead)
            Show();
        return isRead;
    }

    bool Read(int frame)
    {
        SKCodecResult result = SKCodecResult.InvalidInput;
        _canvas.WithPixmap(Texture.Width, canvas => result = _read(frame, canvas));
        return result == SKCodecResult.Success;
    }

    static SKCodecResult Read(SKCodec codec, SKCodecFrameInfo[] frames, int frame, SKPixmap canvas)
    {
        bool isDelta = frames[frame].RequiredFrame >= 0 && frames[frame - 1].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
        return codec.GetPixels(canvas.Info, canvas.GetPixels(), canvas.RowBytes, isDelta ? new(frame, frame - 1) : new(frame));
    }

    void Show()
    {
        _canvas.CopyTo(Texture.Pixels);
        Texture.Flip(Texture.Pixels, Texture.Width);
        Texture.Upload();
    }
}
