using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Levels;

/// <summary>Saves screenshots of levels side by side.</summary>
static class LevelSheet
{
    const int Width = 480, Height = 270;   // pixels
    const int Columns = 5;
    const double SettleTime = 2;   // seconds (real time) until the camera has come to rest

    /// <summary>Takes a screenshot of the start of every level outside campaigns and minigames. No two levels should look alike.</summary>
    [Command("levels.sheet")]
    static async Task Render(string file)
    {
        var frames = new List<Texture>();
        foreach (string level in LevelPlaytests.AllLevels)
        {
            await Game.LoadLevel(level);
            await After.True(static () => Game.gameMode is { IsRunning: true });
            await After.RealSeconds(SettleTime);
            frames.Add(CaptureWindow());
        }
        await FrameStrip.Save(file, frames, Columns);
    }

    /// <summary>Takes `count` screenshots of the current level, `seconds` apart.</summary>
    [Command("levels.film")]
    static async Task CaptureFrames(string file, int count, float seconds)
    {
        List<Texture> frames = [CaptureWindow()];
        while (frames.Count < count)
        {
            await After.Seconds(seconds);
            frames.Add(CaptureWindow());
        }
        await FrameStrip.Save(file, frames, Columns);
    }

    /// <summary>Like <see cref="CaptureFrames"/>, but lets the script continue in the meantime.</summary>
    [Command("levels.record")]
    static void Record(string file, int count, float seconds) => CaptureFrames(file, count, seconds).Forget();

    static Texture CaptureWindow()
    {
        using Texture window = App.Capture();
        return window.Resize(Width, Height);
    }
}
