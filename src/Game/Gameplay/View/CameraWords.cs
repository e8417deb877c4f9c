using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.View;

/// <summary>What scripts can ask of the camera and tell it.</summary>
static class CameraWords
{
    [Probe("camera.x")]
    static float X => CameraFollow.inst!.Object.Position.X;

    [Probe("camera.y")]
    static float Y => CameraFollow.inst!.Object.Position.Y;

    /// <summary>Stays there, for a picture.</summary>
    [Command("camera.look")]
    static void Look(float x, float y, float size)
    {
        CameraFollow.inst!.StopTempFollow();
        CameraFollow.inst.SetCameraState(new CameraState { center = new(x, y), size = size }, new() { time = 0 });
    }

    /// <summary>Only the level, without tips and screens, and without a word: players of all languages will see it.</summary>
    [Command("camera.photo")]
    static void Photo(string file, int width, int height)
    {
        Scenes.All<StickDialogueDrawer>().ForEach(static bubble => bubble.Object.Active = false);
        using Texture window = CaptureWithout(static _ => true), photo = window.Resize(width, height);
        File.WriteAllBytes(file, photo.EncodePng());
    }

    /// <summary>The window without some of its canvases.</summary>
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
