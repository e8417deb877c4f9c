using Mirevale.DevTools.Figure;

namespace Mirevale.DevTools.Levels;

/// <summary>The first picture of every level, side by side: no two may look alike.</summary>
static class LevelSheet
{
    /// <summary>In pixels.</summary>
    const int Width = 480, Height = 270;
    const int InRow = 5;

    /// <summary>Until the camera has come to rest.</summary>
    const double Settling = 2;

    [Command("levels.sheet")]
    static async Task Take(string file)
    {
        var pictures = new List<Texture>();
        foreach (string level in LevelTrials.All)
        {
            await Game.LoadLevel(level);
            await After.True(static () => Game.gameMode is { IsRunning: true });
            await After.RealSeconds(Settling);
            using Texture window = App.Capture();
            pictures.Add(window.Resize(Width, Height));
        }
        await PictureStrip.Save(file, pictures, InRow);
    }
}
