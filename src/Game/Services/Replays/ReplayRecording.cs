using Mirevale.Gameplay.View;

namespace Mirevale.Services.Replays;

/// <summary>The last seconds of what the window shows, as small pictures.</summary>
sealed class ReplayRecording(VideoReplayConfig config)
{
    /// <summary>Pictures a second, and how much longer a frame may take because of them.</summary>
    const float FewestPictures = 10, MostDelay = 0.1f;

    /// <summary>Where frames take so much longer, it takes fewer pictures.</summary>
    const float ThriftyDelay = 0.07f;

    /// <summary>In milliseconds, on the last picture, before it begins again.</summary>
    const int Rest = 800;

    readonly record struct Shot(double At, Task<byte[]> File);

    readonly List<Shot> _shots = [];
    (double Seconds, int Count) _frames, _unfilmed;
    double _end = double.MaxValue;
    bool _isDue, _wasFilmed;

    /// <summary>In real seconds, without pauses.</summary>
    public double Length { get; private set; }

    public bool IsOver => Length >= _end;

    /// <summary>Asked when there are enough frames to judge by.</summary>
    public bool IsTooSlow => _shots.Count < FewestPictures * Math.Min(Length, config.MaxTotalDuration)
        || Delay > MostDelay;

    /// <summary>How much longer a frame takes than without pictures.</summary>
    double Delay => _frames.Seconds / _frames.Count / (_unfilmed.Seconds / _unfilmed.Count) - 1;

    public void EndSoon() => _end = Length + config.MaxTotalDuration - config.ReplayDuration;

    /// <summary>A frame has passed.</summary>
    public void GoOn()
    {
        _frames = (_frames.Seconds + Clock.SmoothDelta, _frames.Count + 1);
        if (!_wasFilmed)
            _unfilmed = (_unfilmed.Seconds + Clock.SmoothDelta, _unfilmed.Count + 1);
        double before = Length;
        Length += Clock.SmoothDelta;
        _isDue |= (int)(Length * config.Fps) > (int)(before * config.Fps);
    }

    /// <summary>Not two frames in a row, or nobody could tell how long one takes without it.</summary>
    public void Film()
    {
        bool isFilmed = _isDue && !_wasFilmed && !(Delay > ThriftyDelay);
        _wasFilmed = isFilmed;
        if (!isFilmed)
            return;
        _isDue = false;
        if (App.CaptureJpeg(Seen(), config.Width, config.Height) is { } file)
            _shots.Add(new(Length, file));
        _shots.RemoveAll(shot => shot.At < Length - config.MaxTotalDuration);
    }

    /// <summary>The last pictures are still on their way.</summary>
    public async Task<VideoFrame[]> Finish()
    {
        byte[][] files = await Task.WhenAll(_shots.Select(static shot => shot.File));
        int[] times = [.. _shots.Select(static shot => (int)(shot.At * 1000))];
        return [.. files.Select((file, i) => new VideoFrame(file, i + 1 < files.Length ? times[i + 1] - times[i] : Rest))];
    }

    /// <summary>The part of the window that has the shape of the pictures. Of an upright one it is what a wide one would show.</summary>
    Box Seen()
    {
        Vector2 size = new(config.Width, config.Height);
        size *= Math.Min(App.Size.X / size.X, App.Size.Y / size.Y);
        Camera camera = CameraFollow.inst!.cam;
        return Box.FromCenter(Vector2.Clamp(camera.ToScreen(camera.Object.Position), size / 2, App.Size - size / 2), size);
    }
}
