using Mirevale.Hud;

namespace Mirevale.Ui.Media;

public static class ScreenshotUtil
{
    /// <summary>Saves the picture of the level, without its controls, as a PNG file in the player's folder.</summary>
    public static async Task CustomScreenshot(string path)
    {
        EngineLog.Info($"Custom Screenshot {path}");
        GameUI.Inst.Show(false);
        await After.Frame;
        await After.FrameEnd;
        using Texture screenShot = App.Capture();
        GameUI.Inst.Show(true);
        await Files.Write(path, screenShot.EncodePng);
    }
}
