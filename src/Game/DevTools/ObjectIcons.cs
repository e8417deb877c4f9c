using Mirevale.Gameplay.View;
using Mirevale.LevelObjects;
using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Kinds;
using Mirevale.Maps.Objects;

namespace Mirevale.DevTools;

/// <summary>Takes pictures of things, each alone on a clear ground.</summary>
static class ObjectIcons
{
    /// <summary>In pixels.</summary>
    const int PropSide = 256, MapObjectSide = 128;

    /// <summary>In metres.</summary>
    const float LargestPiece = 1.7f;

    /// <summary>Where nothing else stands.</summary>
    internal static readonly Vector2 Place = new(0, 5000);

    [Command("props.icons")]
    static Task TakeProps(string folder) => Take(folder, PropSide, Game.contentManager.PropInfos.Where(static prop => prop.Type != PropType.Empty).Select(static prop => ($"{prop.Type}", new Func<SceneObject>(() =>
    {
        SceneObject thing = prop.TemplateRef.Asset!.Create();
        thing.Get<BaseProp>()!.InitBeforeGame();
        return thing;
    }))));

    /// <summary>As the map editor shows them: "Beam,Flag" or "all".</summary>
    [Command("maps.icons")]
    static Task TakeMapObjects(string folder, string kinds) => Take(folder, MapObjectSide, Enum.GetValues<MapObjectType>()
        .Where(kind => Assets.Has<Template>($"{MapKinds.Folder}{kind}") && (kinds == "all" || kinds.Split(',').Contains($"{kind}")))
        .Select(static kind => ($"{kind}", StageScenes.All.GetValueOrDefault(kind) ?? (() =>
        {
            var thing = Assets.Get<Template>($"{MapKinds.Folder}{kind}")!.Create<MapObject>();
            thing.OnStartEditor();
            Shrink(thing.Object);
            return thing.Object;
        }))));

    /// <summary>What shows more of the same the larger it is needs only a small piece, whose outline is then as thick as that of other things.</summary>
    static void Shrink(SceneObject thing)
    {
        if (thing.GetInChildren<SpriteVisual>() is { Mode: SpriteMode.Framed, Size: var size })
            thing.Scale = Vector2.Min(Vector2.One, new(Math.Min(LargestPiece, 3 * size.Y) / size.X, LargestPiece / size.Y));
        else if (thing.Get<IDyeable>() != null)
            thing.Scale = new(0.75f);
    }

    static async Task Take(string folder, int side, IEnumerable<(string Name, Func<SceneObject> Create)> things)
    {
        Directory.CreateDirectory(folder);
        var camera = new Camera { Order = 100 };
        SceneObject photographer = Scenes.Active.Add(new("photographer") { camera });
        foreach ((string name, Func<SceneObject> create) in things)
        {
            SceneObject thing = create();
            thing.Position = Place;
            await After.Frames(2);
            using Texture picture = Take(thing, camera), icon = picture.Resize(side, side);
            await File.WriteAllBytesAsync(Path.Combine(folder, $"{name}.png"), icon.EncodePng());
            thing.Destroy();
        }
        photographer.Destroy();
    }

    static Texture Take(SceneObject thing, Camera camera)
    {
        List<Visual> parts = thing.GetAllInChildren<Visual>();
        parts.FindAll(static part => part is Particles).ForEach(static part => part.Enabled = false);
        Frame(camera, parts.Where(static part => part.Enabled).Select(static part => part.Bounds).Aggregate(static (all, part) => all.Union(part)));
        Frame(camera, SeenBy(camera));
        return Look(camera);
    }

    /// <summary>Around all that isn't clear, in the world.</summary>
    internal static Box SeenBy(Camera camera)
    {
        using Texture rough = Look(camera);
        return SeenOn(rough).Transformed(Matrix3x2.CreateScale(2 * camera.Size / rough.Height) * Matrix3x2.CreateTranslation(camera.Object.Position - new Vector2(camera.Size)));
    }

    /// <summary>All of it, and a narrow margin.</summary>
    static void Frame(Camera camera, Box seen) => (camera.Object.Position, camera.Size) = (seen.Center, Math.Max(seen.Size.X, seen.Size.Y) * 0.53f);

    /// <summary>Of two pictures, on black and on white: what lets the ground through is clear.</summary>
    internal static Texture Look(Camera camera)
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
        using Texture window = CameraWords.CaptureWithout(static _ => true);
        return window.Crop((window.Width - window.Height) / 2, 0, window.Height, window.Height);
    }

    /// <summary>In pixels.</summary>
    static Box SeenOn(Texture picture) =>
        Box.Around([.. Enumerable.Range(0, picture.Pixels.Length).Where(i => picture.Pixels[i] >> 24 > 0).Select(i => new Vector2(i % picture.Width + 0.5f, i / picture.Width + 0.5f))]);
}
