using Mirevale.DevTools.Yard;

namespace Mirevale.DevTools.Levels;

/// <summary>What players see of levels, as pictures side by side.</summary>
static class LevelSheet
{
    /// <summary>In pixels.</summary>
    const int Width = 480, Height = 270;
    const int InRow = 5;

    /// <summary>Until the camera has come to rest.</summary>
    const double Settling = 2;

    /// <summary>The first picture of every level: no two may look alike.</summary>
    [Command("levels.sheet")]
    static async Task Take(string file)
    {
        var pictures = new List<Texture>();
        foreach (string level in LevelTrials.All)
        {
            await Game.LoadLevel(level);
            await After.True(static () => Game.gameMode is { IsRunning: true });
            await After.RealSeconds(Settling);
            pictures.Add(TakeWindow());
        }
        await PictureStrip.Save(file, pictures, InRow);
    }

    /// <summary>The running level, in pictures so many game seconds apart.</summary>
    [Command("levels.film")]
    static async Task Film(string file, int pictures, float seconds)
    {
        List<Texture> taken = [TakeWindow()];
        while (taken.Count < pictures)
        {
            await After.Seconds(seconds);
            taken.Add(TakeWindow());
        }
        await PictureStrip.Save(file, taken, InRow);
    }

    /// <summary>The same while the script goes on.</summary>
    [Command("levels.record")]
    static void Record(string file, int pictures, float seconds) => Film(file, pictures, seconds).Forget();

    static Texture TakeWindow()
    {
        using Texture window = App.Capture();
        return window.Resize(Width, Height);
    }
}
