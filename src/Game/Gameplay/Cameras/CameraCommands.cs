using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Test script commands and queries for the camera.</summary>
static class CameraCommands
{
    [Probe("camera.x")]
    static float X => CameraFollow.inst!.Object.Position.X;

    [Probe("camera.y")]
    static float Y => CameraFollow.inst!.Object.Position.Y;

    /// <summary>Moves the camera to a fixed view, for screenshots.</summary>
    [Command("camera.look")]
    static void SetView(float x, float y, float size)
    {
        CameraFollow.inst!.StopTempFollow();
        CameraFollow.inst.SetCameraState(new CameraState { center = new(x, y), size = size }, new() { time = 0 });
    }

    /// <summary>Saves a screenshot of the level without UI or speech bubbles, so it can be used for every language.</summary>
    [Command("camera.photo")]
    static void SaveScreenshot(string file, int width, int height)
    {
        Scenes.All<StickDialogueDrawer>().ForEach(static bubble => bubble.Object.Active = false);
        using Texture window = CaptureWithout(static _ => true), screenshot = window.Resize(width, height);
        File.WriteAllBytes(file, screenshot.EncodePng());
    }

    /// <summary>Captures the window without the canvases selected by <paramref name="isHidden"/>.</summary>
    internal static Texture CaptureWithout(Predicate<Canvas> isHidden)
    {
        List<Canvas> canvases = Scenes.All<Canvas>();
        canvases.RemoveAll(canvas => !canvas.Enabled || !isHidden(canvas));
        canvases.ForEach(static canvas => canvas.Enabled = false);
        DebugDraw.Screen.Clear();
        Texture window = App.Capture();
        canvases.ForEach(static canvas => canvas.Enabled = true);
        return window;
    }
}
