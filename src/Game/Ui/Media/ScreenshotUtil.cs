using System.Globalization;
using Mirevale.Hud;

namespace Mirevale.Ui.Media;

public static class ScreenshotUtil
{
    static readonly EngineLogger _log = new("ScreenshotUtil");

    /// <summary>Takes a screenshot when the player presses the screenshot key, anywhere in the game.</summary>
    public static void Tick()
    {
        if (InputSystem.GetKeyDown(InputAction.Screenshot))
            TakeScreenshot().Forget();
    }

    /// <summary>Saves a screenshot as a PNG, without the level's controls.</summary>
    public static async Task CustomScreenshot(string path)
    {
        _log.Info($"Custom Screenshot {path}");
        GameUI? hud = GameUI.Inst.Exists() && GameUI.Inst.Canvas.Enabled ? GameUI.Inst : null;
        hud?.Show(false);
        await After.Frame;
        await After.FrameEnd;
        using Texture screenShot = App.Capture();
        hud?.Show(true);
        await Files.Write(path, screenShot.EncodePng);
    }

    static Task TakeScreenshot()
    {
        string path = Path.Combine(Files.Data, "Pictures", $"{Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd_HH-mm-ss.fff", CultureInfo.InvariantCulture)}.png");
        return PlayerFiles.SaveAndNotify(path, () => CustomScreenshot(path));
    }
}
