using Mirevale.Gameplay.Cameras;

namespace Mirevale.Services.Replays;

/// <summary>The last seconds of what the window shows, as small pictures.</summary>
sealed class ReplayRecording(VideoReplayConfig config)
{
    /// <summary>Pictures a second, and how much longer a frame may take because of them.</summary>
    const float MinCaptureRate = 10, MaxSlowdown = 0.1f;

    /// <summary>Where frames take so much longer, it takes fewer pictures.</summary>
    const float ThrottleSlowdown = 0.07f;

    /// <summary>In milliseconds, on the last picture, before it begins again.</summary>
    const int LastFrameDuration = 800;

    readonly record struct CapturedFrame(double Time, Task<byte[]> File);

    readonly List<CapturedFrame> _capturedFrames = [];
    (double Seconds, int Count) _allFrames, _uncapturedFrames;
    double _endTime = double.MaxValue;
    bool _isCaptureDue, _wasCaptured;

    /// <summary>In real seconds, without pauses.</summary>
    public double Length { get; private set; }

    public bool IsOver => Length >= _endTime;

    /// <summary>Asked when there are enough frames to judge by.</summary>
    public bool IsTooSlow => _capturedFrames.Count < MinCaptureRate * Math.Min(Length, config.MaxTotalDuration)
        || Slowdown > MaxSlowdown;

    /// <summary>How much longer a frame takes than without pictures.</summary>
    double Slowdown => _allFrames.Seconds / _allFrames.Count / (_uncapturedFrames.Seconds / _uncapturedFrames.Count) - 1;

    public void ScheduleEnd() => _endTime = Length + config.MaxTotalDuration - config.ReplayDuration;

    /// <summary>A frame has passed.</summary>
    public void Advance()
    {
        _allFrames = (_allFrames.Seconds + Clock.SmoothDelta, _allFrames.Count + 1);
        if (!_wasCaptured)
            _uncapturedFrames = (_uncapturedFrames.Seconds + Clock.SmoothDelta, _uncapturedFrames.Count + 1);
        double previousLength = Length;
        Length += Clock.SmoothDelta;
        _isCaptureDue |= (int)(Length * config.Fps) > (int)(previousLength * config.Fps);
    }

    /// <summary>Not two frames in a row, or nobody could tell how long one takes without it.</summary>
    public void CaptureFrame()
    {
        bool shouldCapture = _isCaptureDue && !_wasCaptured && !(Slowdown > ThrottleSlowdown);
        _wasCaptured = shouldCapture;
        if (!shouldCapture)
            return;
        _isCaptureDue = false;
        if (App.CaptureJpeg(GetCaptureArea(), config.Width, config.Height) is { } file)
            _capturedFrames.Add(new(Length, file));
        _capturedFrames.RemoveAll(frame => frame.Time < Length - config.MaxTotalDuration);
    }

    /// <summary>The last pictures are still on their way.</summary>
    public async Task<VideoFrame[]> Finish()
    {
        byte[][] files = await Task.WhenAll(_capturedFrames.Select(static frame => frame.File));
        int[] times = [.. _capturedFrames.Select(static frame => (int)(frame.Time * 1000))];
        return [.. files.Select((file, i) => new VideoFrame(file, i + 1 < files.Length ? times[i + 1] - times[i] : LastFrameDuration))];
    }

    /// <summary>The part of the window that has the shape of the pictures. Of an upright one it is what a wide one would show.</summary>
    Box GetCaptureArea()
    {
        Vector2 size = new(config.Width, config.Height);
        size *= Math.Min(App.Size.X / size.X, App.Size.Y / size.Y);
        Camera camera = CameraFollow.inst!.cam;
        return Box.FromCenter(Vector2.Clamp(camera.ToScreen(camera.Object.Position), size / 2, App.Size - size / 2), size);
    }
}
