using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Levels;

/// <summary>What players see of levels, as pictures side by side.</summary>
static class LevelSheet
{
    /// <summary>In pixels.</summary>
    const int Width = 480, Height = 270;
    const int Columns = 5;

    /// <summary>Until the camera has come to rest.</summary>
    const double SettleTime = 2;

    /// <summary>The first picture of every level: no two may look alike.</summary>
    [Command("levels.sheet")]
    static async Task Render(string file)
    {
        var pictures = new List<Texture>();
        foreach (string level in LevelPlaytests.AllLevels)
        {
            await Game.LoadLevel(level);
            await After.True(static () => Game.gameMode is { IsRunning: true });
            await After.RealSeconds(SettleTime);
            pictures.Add(CaptureWindow());
        }
        await FrameStrip.Save(file, pictures, Columns);
    }

    /// <summary>The running level, in pictures so many game seconds apart.</summary>
    [Command("levels.film")]
    static async Task Film(string file, int pictures, float seconds)
    {
        List<Texture> taken = [CaptureWindow()];
        while (taken.Count < pictures)
        {
            await After.Seconds(seconds);
            taken.Add(CaptureWindow());
        }
        await FrameStrip.Save(file, taken, Columns);
    }

    /// <summary>The same while the script goes on.</summary>
    [Command("levels.record")]
    static void Record(string file, int pictures, float seconds) => Film(file, pictures, seconds).Forget();

    static Texture CaptureWindow()
    {
        using Texture window = App.Capture();
        return window.Resize(Width, Height);
    }
}
