namespace Mirevale.Services.Replays;

/// <summary>The size and duration of replay videos.</summary>
public class VideoReplayConfig
{
    public int Width = 640, Height = 360;   // pixels
    public int Fps = 20;

    public int ReplayDuration = 5,   // seconds (real time) before the end of the level
        MaxTotalDuration = 7;   // seconds (real time), including the time after the end of the level
}
