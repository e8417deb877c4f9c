using Mirevale.Gameplay.Cameras;

namespace Mirevale.Services.Replays;

/// <summary>Records the last few seconds of a level as small screenshots.</summary>
sealed class ReplayRecording(VideoReplayConfig config)
{
    const float MinCaptureRate = 10,   // frames per second
        MaxSlowdown = 0.1f;   // how much longer frames may take because of the screenshots, as a fraction

    const float ThrottleSlowdown = 0.07f;   // above this slowdown, screenshots are skipped

    const int LastFrameDuration = 800;   // milliseconds the last frame is shown before the video repeats

    readonly record struct CapturedFrame(double Time, Task<byte[]> File);

    readonly List<CapturedFrame> _capturedFrames = [];
    (double Seconds, int Count) _allFrames, _uncapturedFrames;
    double _endTime = double.MaxValue;
    bool _isCaptureDue, _wasLastFrameCaptured;

    /// <summary>The duration in seconds (real time), excluding pauses.</summary>
    public double Duration { get; private set; }

    public bool IsOver => Duration >= _endTime;

    /// <summary>Whether the computer is too slow for recording. Only meaningful after several seconds.</summary>
    public bool IsTooSlow => _capturedFrames.Count < MinCaptureRate * Math.Min(Duration, config.MaxTotalDuration)
        || Slowdown > MaxSlowdown;

    /// <summary>How much longer frames take on average because of the screenshots, as a fraction.</summary>
    double Slowdown => _allFrames.Seconds / _allFrames.Count / (_uncapturedFrames.Seconds / _uncapturedFrames.Count) - 1;

    public void ScheduleEnd() => _endTime = Duration + config.MaxTotalDuration - config.ReplayDuration;

    /// <summary>Updates the timing. Called every frame.</summary>
    public void UpdateTiming()
    {
        _allFrames = (_allFrames.Seconds + Clock.SmoothDelta, _allFrames.Count + 1);
        if (!_wasLastFrameCaptured)
            _uncapturedFrames = (_uncapturedFrames.Seconds + Clock.SmoothDelta, _uncapturedFrames.Count + 1);
        double previousLength = Duration;
        Duration += Clock.SmoothDelta;
        _isCaptureDue |= (int)(Duration * config.Fps) > (int)(previousLength * config.Fps);
    }

    /// <summary>Takes a screenshot if one is due. Never captures two frames in a row, because uncaptured frames are needed to measure the slowdown.</summary>
    public void CaptureFrame()
    {
        bool shouldCapture = _isCaptureDue && !_wasLastFrameCaptured && !(Slowdown > ThrottleSlowdown);
        _wasLastFrameCaptured = shouldCapture;
        if (!shouldCapture)
            return;
        _isCaptureDue = false;
        if (App.CaptureJpeg(GetCaptureArea(), config.Width, config.Height) is { } file)
            _capturedFrames.Add(new(Duration, file));
        _capturedFrames.RemoveAll(frame => frame.Time < Duration - config.MaxTotalDuration);
    }

    /// <summary>Returns the video's frames once all screenshots have been compressed.</summary>
    public async Task<VideoFrame[]> GetFrames()
    {
        byte[][] files = await Task.WhenAll(_capturedFrames.Select(static frame => frame.File));
        int[] times = [.. _capturedFrames.Select(static frame => (int)(frame.Time * 1000))];
        return [.. files.Select((file, i) => new VideoFrame(file, i + 1 < files.Length ? times[i + 1] - times[i] : LastFrameDuration))];
    }

    /// <summary>Returns the part of the window to record, with the video's aspect ratio. In a portrait window, this is the area around the camera's centre.</summary>
    Box GetCaptureArea()
    {
        Vector2 size = new(config.Width, config.Height);
        size *= Math.Min(App.Size.X / size.X, App.Size.Y / size.Y);
        Camera camera = CameraFollow.inst!.cam;
        return Box.FromCenter(Vector2.Clamp(camera.ToScreen(camera.Object.Position), size / 2, App.Size - size / 2), size);
    }
}
