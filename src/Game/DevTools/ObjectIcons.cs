using Mirevale.Gameplay.Cameras;
using Mirevale.LevelObjects;
using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes;

namespace Mirevale.DevTools;

/// <summary>Renders the icons of objects, on a transparent background.</summary>
static class ObjectIcons
{
    const int PropIconSize = 256, MapObjectIconSize = 128;   // pixels
    const float MaxObjectSize = 1.7f;   // metres
    internal static readonly Vector2 StudioPosition = new(0, 5000);   // far away from everything else

    [Command("props.icons")]
    static Task RenderProps(string folder) => Render(folder, PropIconSize, Game.contentManager.PropInfos.Where(static prop => prop.Type != PropType.Empty).Select(static prop => ($"{prop.Type}", new Func<SceneObject>(() =>
    {
        SceneObject item = prop.TemplateRef.Asset!.Create();
        item.Get<BaseProp>()!.InitBeforeGame();
        return item;
    }))));

    /// <summary>Renders the icons for the map editor. `kinds` is a list such as "Beam,Flag", or "all".</summary>
    [Command("maps.icons")]
    static Task RenderMapObjects(string folder, string kinds) => Render(folder, MapObjectIconSize, Enum.GetValues<MapObjectType>()
        .Where(kind => Assets.Has<Template>($"{MapObjectTemplates.Folder}{kind}") && (kinds == "all" || kinds.Split(',').Contains($"{kind}")))
        .Select(static kind => ($"{kind}", StageScenes.All.GetValueOrDefault(kind) ?? (() =>
        {
            var item = Assets.Get<Template>($"{MapObjectTemplates.Folder}{kind}")!.Create<MapObject>();
            item.OnStartEditor();
            Shrink(item.Object);
            return item.Object;
        }))));

    /// <summary>Shrinks large objects, so that their outlines are as thick as in other icons.</summary>
    static void Shrink(SceneObject item)
    {
        if (item.GetInChildren<SpriteVisual>() is { Mode: SpriteMode.Framed, Size: var size })
            item.Scale = Vector2.Min(Vector2.One, new(Math.Min(MaxObjectSize, 3 * size.Y) / size.X, MaxObjectSize / size.Y));
        else if (item.Get<IDyeable>() != null)
            item.Scale = new(0.75f);
    }

    static async Task Render(string folder, int iconSize, IEnumerable<(string Name, Func<SceneObject> Create)> items)
    {
        Directory.CreateDirectory(folder);
        var camera = new Camera { Order = 100 };
        SceneObject cameraObject = Scenes.Active.Add(new("camera") { camera });
        foreach ((string name, Func<SceneObject> create) in items)
        {
            SceneObject item = create();
            item.Position = StudioPosition;
            await After.Frames(2);
            using Texture texture = Render(item, camera), icon = texture.Resize(iconSize, iconSize);
            await File.WriteAllBytesAsync(Path.Combine(folder, $"{name}.png"), icon.EncodePng());
            item.Destroy();
        }
        cameraObject.Destroy();
    }

    static Texture Render(SceneObject item, Camera camera)
    {
        List<Visual> visuals = item.GetAllInChildren<Visual>();
        visuals.FindAll(static visual => visual is Particles).ForEach(static visual => visual.Enabled = false);
        Frame(camera, visuals.Where(static visual => visual.Enabled).Select(static visual => visual.Bounds).Aggregate(static (union, visual) => union.Union(visual)));
        Frame(camera, GetVisibleBounds(camera));
        return Capture(camera);
    }

    /// <summary>Returns the bounds of everything that isn't transparent, in world space.</summary>
    internal static Box GetVisibleBounds(Camera camera)
    {
        using Texture preview = Capture(camera);
        return GetOpaqueBounds(preview).Transformed(Matrix3x2.CreateScale(2 * camera.Size / preview.Height) * Matrix3x2.CreateTranslation(camera.Object.Position - new Vector2(camera.Size)));
    }

    /// <summary>Makes the camera show the given bounds, with a narrow margin.</summary>
    static void Frame(Camera camera, Box bounds) => (camera.Object.Position, camera.Size) = (bounds.Center, Math.Max(bounds.Size.X, bounds.Size.Y) * 0.53f);

    /// <summary>Captures the camera's view with transparency, which is calculated from one capture on black and one on white.</summary>
    internal static Texture Capture(Camera camera)
    {
        Texture dark = Capture(camera, new(0, 0, 0));
        using Texture light = Capture(camera, Color.White);
        for (int i = 0; i < dark.Pixels.Length; i++)
            dark.Pixels[i] = dark.Pixels[i] & 0xFFFFFF | 255 - (light.Pixels[i] & 255) + (dark.Pixels[i] & 255) << 24;
        return dark;
    }

    static Texture Capture(Camera camera, Color background)
    {
        camera.Background = background;
        using Texture window = CameraCommands.CaptureWithout(static _ => true);
        return window.Crop((window.Width - window.Height) / 2, 0, window.Height, window.Height);
    }

    /// <summary>Returns the bounds of everything that isn't transparent, in pixels.</summary>
    static Box GetOpaqueBounds(Texture texture) =>
        Box.Around([.. Enumerable.Range(0, texture.Pixels.Length).Where(i => texture.Pixels[i] >> 24 > 0).Select(i => new Vector2(i % texture.Width + 0.5f, i / texture.Width + 0.5f))]);
}
