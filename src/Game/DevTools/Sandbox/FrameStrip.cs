using Mirevale.Gameplay.Cameras;
using Mirevale.Stick.Animation;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Saves a motion as an image with a strip of frames: six to a row, or four if they are wide.</summary>
static class FrameStrip
{
    const float ViewSize = 1.6f;   // half the view height, in metres
    const int StripWidth = 2400, Gap = 2;   // pixels
    const int Columns = 6, WideColumns = 4;

    /// <summary>Records `count` frames of the player's figure, `seconds` apart.</summary>
    [Command("figure.film")]
    internal static Task Record(string file, int count, float seconds) => Record(file, FigureSandbox.Figure, count, () => After.Seconds(seconds));

    /// <summary>Records a figure. `advance` is called between two frames, and returns what to wait for.</summary>
    internal static Task Record(string file, SController figure, int count, Func<After> advance) => Record(file, figure, count, async i =>
    {
        if (i > 0)
            await advance();
    });

    /// <summary>Records `count` frames of a fixed view, `seconds` apart. `viewSize` is half the view height, in metres.</summary>
    [Command("camera.film")]
    static Task RecordView(string file, float x, float y, float viewSize, int count, float seconds) =>
        Record(file, () => new(x, y), viewSize, count, async i =>
        {
            if (i > 0)
                await After.Seconds(seconds);
        });

    /// <summary>Saves each recording to a file with its name. Every recording gets its own arena.</summary>
    internal static async Task RecordAll(string folder, Dictionary<string, Func<TestArena, string, Task>> recordings, float wallDistance)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<TestArena, string, Task> record) in recordings)
        {
            using TestArena arena = new(wallDistance);
            await record(arena, Path.Combine(folder, $"{name}.png"));
        }
    }

    /// <summary>Records an entire clip, with frames at equal intervals.</summary>
    [Command("figure.clip")]
    static async Task RecordClip(string file, string clip, int layer, int count)
    {
        SController figure = FigureSandbox.Figure;
        SAController skeleton = figure.animationController;
        skeleton.anim.Speed = 0;
        skeleton.SetLayerWeight(layer, 1);
        await Record(file, figure, count, i =>
        {
            skeleton.anim.Play(clip, layer, i / (count - 1f));
            return WaitForPose();
        });
        skeleton.SetLayerWeight(layer, layer == 0 ? 1 : 0);
        skeleton.PlayRunIdleAnimation();
    }

    static Task Record(string file, SController figure, int count, Func<int, Task> advance) => Record(file, () => GetCenter(figure), ViewSize, count, advance);

    internal static async Task Record(string file, Func<Vector2> center, float viewSize, int count, Func<int, Task> advance, bool isWide = false)
    {
        int maxColumns = isWide ? WideColumns : Columns, width = StripWidth / Math.Min(count, maxColumns) - Gap;
        int height = isWide ? width * 9 / 16 : width * 13 / 10;
        var frames = new List<Texture>();
        for (int i = 0; i < count; i++)
        {
            await advance(i);
            frames.Add(CaptureFrame(center(), viewSize, width, height));
        }
        await Save(file, frames, maxColumns);
    }

    /// <summary>Saves frames as a single image, in rows from top to bottom. All frames must have the same size.</summary>
    internal static async Task Save(string file, IReadOnlyList<Texture> frames, int maxColumns)
    {
        int columns = Math.Min(frames.Count, maxColumns), rows = (frames.Count + columns - 1) / columns;
        int width = frames[0].Width, height = frames[0].Height;
        using var sheet = new Texture((width + Gap) * columns - Gap, (height + Gap) * rows - Gap);
        for (int i = 0; i < frames.Count; i++)
        {
            int corner = (rows - 1 - i / columns) * (height + Gap) * sheet.Width + i % columns * (width + Gap);
            for (int y = 0; y < height; y++)
                frames[i].Pixels.AsSpan(y * width, width).CopyTo(sheet.Pixels.AsSpan(corner + y * sheet.Width));
            frames[i].Dispose();
        }
        await File.WriteAllBytesAsync(file, sheet.EncodePng());
    }

    static async Task WaitForPose() => await After.Frames(2);

    /// <summary>Returns the point the camera should look at. For animated figures, this is their root, so that their vertical movement is visible.</summary>
    static Vector2 GetCenter(SController figure) =>
        figure.State.Value == SCState.animation ? figure.animationController.animationObjectTransform.Position + new Vector2(0, 0.2f) : figure.GetCurrentRootT().Position;

    internal static Texture CaptureFrame(Vector2 center, float viewSize, int width, int height)
    {
        using Texture window = CaptureWindow(center, viewSize);
        int croppedWidth = Math.Min(window.Width, window.Height * width / height);
        using Texture cropped = window.Crop((window.Width - croppedWidth) / 2, 0, croppedWidth, window.Height);
        return cropped.Resize(width, height);
    }

    /// <summary>Captures the camera's view at a position, without the UI.</summary>
    internal static Texture CaptureWindow(Vector2 position, float size)
    {
        var camera = Scenes.First<Camera>()!;
        (Vector2 Position, float Size) previousView = (camera.Object.Position, camera.Size);
        (camera.Object.Position, camera.Size) = (position, size);
        Texture window = CameraCommands.CaptureWithout(static canvas => canvas.Kind == CanvasKind.Screen);
        (camera.Object.Position, camera.Size) = previousView;
        return window;
    }
}
