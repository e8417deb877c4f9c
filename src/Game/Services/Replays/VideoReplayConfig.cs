namespace Mirevale.Services.Replays;

/// <summary>What is kept of a level.</summary>
public class VideoReplayConfig
{
    /// <summary>Of a picture, in pixels.</summary>
    public int Width = 640, Height = 360;
    public int Fps = 20;

    /// <summary>In real seconds: before the end of the level, and with what follows it.</summary>
    public int ReplayDuration = 5, MaxTotalDuration = 7;
}
