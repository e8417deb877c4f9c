using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>Shows a motion as pictures side by side.</summary>
static class PictureStrip
{
    /// <summary>Half the height of what is seen, in metres; and each picture in pixels.</summary>
    const float Reach = 1.6f;
    const int Width = 200, Height = 260, Gap = 2;

    /// <summary>So many pictures, so many game seconds apart. The camera follows the first figure.</summary>
    [Command("strip")]
    internal static async Task Take(string file, int pictures, float seconds)
    {
        using var strip = new Texture((Width + Gap) * pictures - Gap, Height);
        for (int i = 0; i < pictures; i++)
        {
            if (i > 0)
                await After.Seconds(seconds);
            using Texture picture = Look(Scenes.First<SController>()!.GetCurrentRootT().Position);
            for (int y = 0; y < Height; y++)
                picture.Pixels.AsSpan(y * Width, Width).CopyTo(strip.Pixels.AsSpan(y * strip.Width + i * (Width + Gap)));
        }
        await File.WriteAllBytesAsync(file, strip.EncodePng());
    }

    /// <summary>The middle of the window, with its camera put there for a moment.</summary>
    static Texture Look(Vector2 at)
    {
        var camera = Scenes.First<Camera>()!;
        (Vector2 Position, float Size) before = (camera.Object.Position, camera.Size);
        (camera.Object.Position, camera.Size) = (at, Reach);
        using Texture window = App.Capture();
        (camera.Object.Position, camera.Size) = before;
        int width = Math.Min(window.Width, window.Height * Width / Height);
        using Texture middle = window.Crop((window.Width - width) / 2, 0, width, window.Height);
        return middle.Resize(Width, Height);
    }
}
