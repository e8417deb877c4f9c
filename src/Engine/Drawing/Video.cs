using SkiaSharp;

namespace Engine;

/// <summary>An animated WebP, without sound. Whoever opens it disposes it.</summary>
public sealed class Video : IDisposable
{
    readonly SKCodec _codec;
    readonly SKCodecFrameInfo[] _pictures;

    /// <summary>Upright, since most pictures only change what is there.</summary>
    readonly uint[] _canvas;
    int _shown;
    Task<bool>? _reading;

    Video(SKCodec codec)
    {
        (_codec, _pictures, Texture) = (codec, codec.FrameInfo, new(codec.Info.Width, codec.Info.Height));
        _canvas = new uint[Texture.Width * Texture.Height];
    }

    /// <summary>Shows one of its pictures, the first one at first.</summary>
    public Texture Texture { get; }

    /// <summary>How long that should be seen.</summary>
    public double Seconds => _pictures[_shown].Duration / 1000.0;

    /// <summary>Null if it is broken, too large, or of another format. May run on any thread.</summary>
    public static Video? Open(byte[] file, int longestSide)
    {
        using SKData data = SKData.CreateCopy(file);
        SKCodec? codec = SKCodec.Create(data);
        if (codec is { EncodedFormat: SKEncodedImageFormat.Webp, FrameCount: > 1 } && codec.Info.Width <= longestSide && codec.Info.Height <= longestSide)
        {
            var video = new Video(codec);
            if (video.Read(0))
            {
                video.Show();
                return video;
            }
        }
        codec?.Dispose();
        return null;
    }

    /// <summary>Ends when the texture shows the next picture; after the last one it begins again. One that is broken is passed over.</summary>
    public async Task ShowNext()
    {
        int next = (_shown + 1) % _pictures.Length;
        if (await (_reading = Worker.Run(() => Read(next))))
            Show();
        _shown = next;
    }

    public void Dispose()
    {
        Texture.Dispose();
        Close().Forget();
    }

    async Task Close()
    {
        if (_reading != null)
            await _reading;
        _codec.Dispose();
    }

    bool Read(int picture)
    {
        bool isChange = _pictures[picture].RequiredFrame >= 0 && _pictures[picture - 1].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
        var options = isChange ? new SKCodecOptions(picture, picture - 1) : new SKCodecOptions(picture);
        SKCodecResult result = SKCodecResult.InvalidInput;
        _canvas.AsPixmap(Texture.Width, p => result = _codec.GetPixels(p.Info, p.GetPixels(), p.RowBytes, options));
        return result == SKCodecResult.Success;
    }

    void Show()
    {
        _canvas.CopyTo(Texture.Pixels);
        Texture.Flip(Texture.Pixels, Texture.Width);
        Texture.Upload();
    }
}
