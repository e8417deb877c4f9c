using System.Globalization;
using Mirevale.Hud;

namespace Mirevale.Ui.Media;

public static class ScreenshotUtil
{
    static readonly EngineLogger _log = new("ScreenshotUtil");

    /// <summary>The key for a picture works wherever the player is.</summary>
    public static void Tick()
    {
        if (InputSystem.GetKeyDown(InputAction.Screenshot))
            TakeForPlayer().Forget();
    }

    /// <summary>Saves the picture of the window, without a level's controls, as a PNG file in the player's folder.</summary>
    public static async Task CustomScreenshot(string path)
    {
        _log.Info($"Custom Screenshot {path}");
        GameUI? controls = GameUI.Inst.Exists() && GameUI.Inst.Canvas.Enabled ? GameUI.Inst : null;
        controls?.Show(false);
        await After.Frame;
        await After.FrameEnd;
        using Texture screenShot = App.Capture();
        controls?.Show(true);
        await Files.Write(path, screenShot.EncodePng);
    }

    static Task TakeForPlayer()
    {
        string path = Path.Combine(Files.Data, "Pictures", $"{Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd_HH-mm-ss.fff", CultureInfo.InvariantCulture)}.png");
        return PlayerFiles.SaveAndNotify(path, () => CustomScreenshot(path));
    }
}
