using Mirevale.Stick.Animation;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>Shows a motion as pictures side by side. The fewer they are, the larger.</summary>
static class PictureStrip
{
    /// <summary>Half the height of what is seen, in metres; and the whole strip in pixels.</summary>
    const float Reach = 1.6f;
    const int StripWidth = 2400, Gap = 2;

    /// <summary>So many pictures, so many game seconds apart. The camera follows the player.</summary>
    [Command("strip")]
    internal static Task Take(string file, int pictures, float seconds) => Take(file, pictures, i => i == 0 ? Task.CompletedTask : Pass(seconds));

    /// <summary>All of a clip, in even steps from its beginning to its end.</summary>
    [Command("clip")]
    static async Task TakeClip(string file, string state, int layer, int pictures)
    {
        SAController skeleton = FigureYard.Figure.animationController;
        skeleton.anim.Speed = 0;
        skeleton.SetLayerWeight(layer, 1);
        await Take(file, pictures, i =>
        {
            skeleton.anim.Play(state, layer, i / (pictures - 1f));
            return Settle();
        });
        skeleton.anim.Speed = 1;
        skeleton.SetLayerWeight(layer, layer == 0 ? 1 : 0);
    }

    static async Task Take(string file, int pictures, Func<int, Task> goOn)
    {
        int width = StripWidth / pictures - Gap, height = width * 13 / 10;
        using var strip = new Texture((width + Gap) * pictures - Gap, height);
        for (int i = 0; i < pictures; i++)
        {
            await goOn(i);
            using Texture picture = LookAt(FigureYard.Figure, width, height);
            for (int y = 0; y < height; y++)
                picture.Pixels.AsSpan(y * width, width).CopyTo(strip.Pixels.AsSpan(y * strip.Width + i * (width + Gap)));
        }
        await File.WriteAllBytesAsync(file, strip.EncodePng());
    }

    static async Task Pass(float seconds) => await After.Seconds(seconds);
    static async Task Settle() => await After.Frames(2);

    /// <summary>An animated figure moves around its place: only so one sees it rise and sink.</summary>
    static Vector2 Middle(SController figure) =>
        figure.State.Value == SCState.animation ? figure.animationController.animationObjectTransform.Position + new Vector2(0, 0.2f) : figure.GetCurrentRootT().Position;

    static Texture LookAt(SController figure, int width, int height)
    {
        using Texture window = Look(Middle(figure), Reach);
        int seen = Math.Min(window.Width, window.Height * width / height);
        using Texture middle = window.Crop((window.Width - seen) / 2, 0, seen, window.Height);
        return middle.Resize(width, height);
    }

    /// <summary>The window, with its camera put there for a moment.</summary>
    internal static Texture Look(Vector2 at, float size)
    {
        var camera = Scenes.First<Camera>()!;
        (Vector2 Position, float Size) before = (camera.Object.Position, camera.Size);
        (camera.Object.Position, camera.Size) = (at, size);
        Texture window = App.Capture();
        (camera.Object.Position, camera.Size) = before;
        return window;
    }
}
