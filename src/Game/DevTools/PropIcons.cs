using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Props;

namespace Mirevale.DevTools;

/// <summary>Takes the icons of all props, each alone on a clear ground.</summary>
static class PropIcons
{
    /// <summary>In pixels.</summary>
    const int Side = 256;

    /// <summary>Where nothing else stands.</summary>
    static readonly Vector2 Place = new(0, 5000);

    [Command("props.icons")]
    static async Task Take(string folder)
    {
        var camera = new Camera { Order = 100 };
        SceneObject photographer = Scenes.Active.Add(new("photographer") { camera });
        foreach (PropSO prop in Game.contentManager.PropInfos.Where(static prop => prop.Type != PropType.Empty))
        {
            SceneObject thing = prop.TemplateRef.Asset!.Create();
            thing.Get<BaseProp>()!.InitBeforeGame();
            thing.Position = Place;
            await After.Frames(2);
            using Texture icon = Take(thing, camera);
            await File.WriteAllBytesAsync(Path.Combine(folder, $"{prop.Type}.png"), icon.EncodePng());
            thing.Destroy();
        }
        photographer.Destroy();
    }

    static Texture Take(SceneObject thing, Camera camera)
    {
        var parts = new List<Visual>();
        thing.AllBelow(parts);
        parts.FindAll(static part => part is Particles).ForEach(static part => part.Enabled = false);
        Frame(camera, parts.Where(static part => part.Enabled).Select(static part => part.Bounds).Aggregate(static (all, part) => all.And(part)));
        using (Texture rough = Look(camera))
            Frame(camera, SeenOn(rough).Through(Matrix3x2.CreateScale(2 * camera.Size / rough.Height) * Matrix3x2.CreateTranslation(camera.Object.Position - new Vector2(camera.Size))));
        using Texture icon = Look(camera);
        return icon.Resize(Side, Side);
    }

    /// <summary>All of it, and a narrow margin.</summary>
    static void Frame(Camera camera, Box seen) => (camera.Object.Position, camera.Size) = (seen.Center, Math.Max(seen.Size.X, seen.Size.Y) * 0.53f);

    /// <summary>Of two pictures, on black and on white: what lets the ground through is clear.</summary>
    static Texture Look(Camera camera)
    {
        Texture dark = Look(camera, new(0, 0, 0));
        using Texture light = Look(camera, Color.White);
        for (int i = 0; i < dark.Pixels.Length; i++)
            dark.Pixels[i] = dark.Pixels[i] & 0xFFFFFF | 255 - (light.Pixels[i] & 255) + (dark.Pixels[i] & 255) << 24;
        return dark;
    }

    static Texture Look(Camera camera, Color ground)
    {
        camera.Background = ground;
        using Texture window = CameraWords.TakeWithout(static _ => true);
        return window.Crop((window.Width - window.Height) / 2, 0, window.Height, window.Height);
    }

    /// <summary>In pixels.</summary>
    static Box SeenOn(Texture picture) =>
        Box.Around([.. Enumerable.Range(0, picture.Pixels.Length).Where(i => picture.Pixels[i] >> 24 > 0).Select(i => new Vector2(i % picture.Width + 0.5f, i / picture.Width + 0.5f))]);
}
