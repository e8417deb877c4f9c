using Mirevale.Gameplay.View;
using Mirevale.Stick.Animation;

namespace Mirevale.DevTools.Yard;

/// <summary>Shows a motion as pictures side by side, six in a row, or four wide ones.</summary>
static class PictureStrip
{
    /// <summary>Half the height of what is seen, in metres.</summary>
    const float Reach = 1.6f;

    /// <summary>In pixels.</summary>
    const int StripWidth = 2400, Gap = 2;
    const int InRow = 6, WideInRow = 4;

    /// <summary>So many pictures, so many game seconds apart. The camera follows the player.</summary>
    [Command("strip")]
    internal static Task Take(string file, int pictures, float seconds) => Take(file, FigureYard.Figure, pictures, () => After.Seconds(seconds));

    /// <summary>Between two pictures the game goes on until the wait is over.</summary>
    internal static Task Take(string file, SController figure, int pictures, Func<After> goOn) => Take(file, figure, pictures, async i =>
    {
        if (i > 0)
            await goOn();
    });

    /// <summary>The same of a place, seen so many metres up and down.</summary>
    [Command("strip.at")]
    static Task TakePlace(string file, float x, float y, float reach, int pictures, float seconds) =>
        Take(file, () => new(x, y), reach, pictures, async i =>
        {
            if (i > 0)
                await After.Seconds(seconds);
        });

    /// <summary>Each moment into a file of its name, on ground of its own between two walls.</summary>
    internal static async Task TakeAll(string folder, Dictionary<string, Func<Trial, string, Task>> moments, float wall)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<Trial, string, Task> take) in moments)
        {
            using Trial trial = new(wall);
            await take(trial, Path.Combine(folder, $"{name}.png"));
        }
    }

    /// <summary>All of a clip, in even steps from its beginning to its end.</summary>
    [Command("clip")]
    static async Task TakeClip(string file, string state, int layer, int pictures)
    {
        SController figure = FigureYard.Figure;
        SAController skeleton = figure.animationController;
        skeleton.anim.Speed = 0;
        skeleton.SetLayerWeight(layer, 1);
        await Take(file, figure, pictures, i =>
        {
            skeleton.anim.Play(state, layer, i / (pictures - 1f));
            return Settle();
        });
        skeleton.SetLayerWeight(layer, layer == 0 ? 1 : 0);
        skeleton.PlayRunIdleAnimation();
    }

    static Task Take(string file, SController figure, int pictures, Func<int, Task> goOn) => Take(file, () => Middle(figure), Reach, pictures, goOn);

    internal static async Task Take(string file, Func<Vector2> middle, float reach, int pictures, Func<int, Task> goOn, bool isWide = false)
    {
        int inRow = isWide ? WideInRow : InRow, width = StripWidth / Math.Min(pictures, inRow) - Gap;
        int height = isWide ? width * 9 / 16 : width * 13 / 10;
        var taken = new List<Texture>();
        for (int i = 0; i < pictures; i++)
        {
            await goOn(i);
            taken.Add(LookAt(middle(), reach, width, height));
        }
        await Save(file, taken, inRow);
    }

    /// <summary>Side by side, from the top row down. They are all of one size.</summary>
    internal static async Task Save(string file, IReadOnlyList<Texture> pictures, int inRow)
    {
        int columns = Math.Min(pictures.Count, inRow), rows = (pictures.Count + columns - 1) / columns;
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
    static Vector2 Middle(SController figure) =>
        figure.State.Value == SCState.animation ? figure.animationController.animationObjectTransform.Position + new Vector2(0, 0.2f) : figure.GetCurrentRootT().Position;

    internal static Texture LookAt(Vector2 middle, float reach, int width, int height)
    {
        using Texture window = Look(middle, reach);
        int seen = Math.Min(window.Width, window.Height * width / height);
        using Texture cut = window.Crop((window.Width - seen) / 2, 0, seen, window.Height);
        return cut.Resize(width, height);
    }

    /// <summary>What the camera would see there, without what lies on the screen.</summary>
    internal static Texture Look(Vector2 at, float size)
    {
        var camera = Scenes.First<Camera>()!;
        (Vector2 Position, float Size) before = (camera.Object.Position, camera.Size);
        (camera.Object.Position, camera.Size) = (at, size);
        Texture window = CameraWords.CaptureWithout(static canvas => canvas.Kind == CanvasKind.Screen);
        (camera.Object.Position, camera.Size) = before;
        return window;
    }
}
