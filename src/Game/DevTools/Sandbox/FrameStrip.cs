using Mirevale.Gameplay.Cameras;
using Mirevale.Stick.Animation;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Shows a motion as pictures side by side, six in a row, or four wide ones.</summary>
static class FrameStrip
{
    /// <summary>Half the height of what is seen, in metres.</summary>
    const float ViewSize = 1.6f;

    /// <summary>In pixels.</summary>
    const int StripWidth = 2400, Gap = 2;
    const int Columns = 6, WideColumns = 4;

    /// <summary>So many pictures, so many game seconds apart. The camera follows the player.</summary>
    [Command("strip")]
    internal static Task Record(string file, int pictures, float seconds) => Record(file, FigureSandbox.Figure, pictures, () => After.Seconds(seconds));

    /// <summary>Between two pictures the game goes on until the wait is over.</summary>
    internal static Task Record(string file, SController figure, int pictures, Func<After> advance) => Record(file, figure, pictures, async i =>
    {
        if (i > 0)
            await advance();
    });

    /// <summary>The same of a place, seen so many metres up and down.</summary>
    [Command("strip.at")]
    static Task RecordPosition(string file, float x, float y, float viewSize, int pictures, float seconds) =>
        Record(file, () => new(x, y), viewSize, pictures, async i =>
        {
            if (i > 0)
                await After.Seconds(seconds);
        });

    /// <summary>Each moment into a file of its name, on ground of its own between two walls.</summary>
    internal static async Task RecordAll(string folder, Dictionary<string, Func<TestArena, string, Task>> moments, float wall)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<TestArena, string, Task> take) in moments)
        {
            using TestArena arena = new(wall);
            await take(arena, Path.Combine(folder, $"{name}.png"));
        }
    }

    /// <summary>All of a clip, in even steps from its beginning to its end.</summary>
    [Command("clip")]
    static async Task RecordClip(string file, string state, int layer, int pictures)
    {
        SController figure = FigureSandbox.Figure;
        SAController skeleton = figure.animationController;
        skeleton.anim.Speed = 0;
        skeleton.SetLayerWeight(layer, 1);
        await Record(file, figure, pictures, i =>
        {
            skeleton.anim.Play(state, layer, i / (pictures - 1f));
            return Settle();
        });
        skeleton.SetLayerWeight(layer, layer == 0 ? 1 : 0);
        skeleton.PlayRunIdleAnimation();
    }

    static Task Record(string file, SController figure, int pictures, Func<int, Task> advance) => Record(file, () => GetCenter(figure), ViewSize, pictures, advance);

    internal static async Task Record(string file, Func<Vector2> center, float viewSize, int pictures, Func<int, Task> advance, bool isWide = false)
    {
        int maxColumns = isWide ? WideColumns : Columns, width = StripWidth / Math.Min(pictures, maxColumns) - Gap;
        int height = isWide ? width * 9 / 16 : width * 13 / 10;
        var taken = new List<Texture>();
        for (int i = 0; i < pictures; i++)
        {
            await advance(i);
            taken.Add(CaptureFrame(center(), viewSize, width, height));
        }
        await Save(file, taken, maxColumns);
    }

    /// <summary>Side by side, from the top row down. They are all of one size.</summary>
    internal static async Task Save(string file, IReadOnlyList<Texture> pictures, int maxColumns)
    {
        int columns = Math.Min(pictures.Count, maxColumns), rows = (pictures.Count + columns - 1) / columns;
        int width = pictures[0].Width, height = pictures[0].Height;
        using var sheet = new Texture((width + Gap) * columns - Gap, (height + Gap) * rows - Gap);
        for (int i = 0; i < pictures.Count; i++)
        {
            int corner = (rows - 1 - i / columns) * (height + Gap) * sheet.Width + i % columns * (width + Gap);
            for (int y = 0; y < height; y++)
                pictures[i].Pixels.AsSpan(y * width, width).CopyTo(sheet.Pixels.AsSpan(corner + y * sheet.Width));
            pictures[i].Dispose();
        }
        await File.WriteAllBytesAsync(file, sheet.EncodePng());
    }

    static async Task Settle() => await After.Frames(2);

    /// <summary>An animated figure moves around its place: only so one sees it rise and sink.</summary>
    static Vector2 GetCenter(SController figure) =>
        figure.State.Value == SCState.animation ? figure.animationController.animationObjectTransform.Position + new Vector2(0, 0.2f) : figure.GetCurrentRootT().Position;

    internal static Texture CaptureFrame(Vector2 center, float viewSize, int width, int height)
    {
        using Texture window = CaptureWindow(center, viewSize);
        int croppedWidth = Math.Min(window.Width, window.Height * width / height);
        using Texture cropped = window.Crop((window.Width - croppedWidth) / 2, 0, croppedWidth, window.Height);
        return cropped.Resize(width, height);
    }

    /// <summary>What the camera would see there, without what lies on the screen.</summary>
    internal static Texture CaptureWindow(Vector2 at, float size)
    {
        var camera = Scenes.First<Camera>()!;
        (Vector2 Position, float Size) before = (camera.Object.Position, camera.Size);
        (camera.Object.Position, camera.Size) = (at, size);
        Texture window = CameraCommands.CaptureWithout(static canvas => canvas.Kind == CanvasKind.Screen);
        (camera.Object.Position, camera.Size) = before;
        return window;
    }
}
