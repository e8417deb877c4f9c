using Mirevale.Stick.Skins;

namespace Mirevale.DevTools.Figure;

/// <summary>Renders the icons for outfits, which show the head and collar. The icons are cut off straight at the bottom, so that they can sit on the lower edge of a card in the shop.</summary>
static class OutfitIcons
{
    const int IconSize = 256;   // pixels
    const float CollarOffset = 0.12f,   // metres from the neck down to the icon's lower edge
        MinViewSize = 0.95f, MaxViewSize = 2.6f;   // metres; the largest hats need the largest view

    static readonly string[] VisibleLimbs = ["head", "spine2", "spine1"];

    [Command("outfits.icons")]
    static async Task Render(string folder)
    {
        Directory.CreateDirectory(folder);
        var camera = new Camera { Order = 100 };
        SceneObject cameraObject = Scenes.Active.Add(new("camera") { camera }), studio = Scenes.Active.Add(new("studio"));
        foreach (SkinInfo skin in Game.contentManager.SkinInfos.Where(static skin => skin.TemplateRefs.Count > 0))
        {
            (camera.Object.Position, camera.Size) = (ObjectIcons.StudioPosition, MaxViewSize);
            SController figure = OutfitSheet.CreateDressedFigure(studio, skin, FigureBenchmark.GetPose("Standing_0"), ObjectIcons.StudioPosition, SOrientation.right);
            foreach (ISLimb limb in figure.animationController.GetLimbs())
                limb.GetGraphics().Object.Active = VisibleLimbs.Contains(limb.GetName());
            await After.Frames(2);
            Frame(camera, figure.animationController.GetLimb("head")!.GetTransform().Position - new Vector2(0, CollarOffset));
            using Texture texture = ObjectIcons.Capture(camera), icon = texture.Resize(IconSize, IconSize);
            await File.WriteAllBytesAsync(Path.Combine(folder, $"{skin.Type}.png"), icon.EncodePng());
            figure.Object.Destroy();
        }
        cameraObject.Destroy();
        studio.Destroy();
    }

    /// <summary>Places the view's lower edge at the collar, and fits everything above the collar into the view.</summary>
    static void Frame(Camera camera, Vector2 collar)
    {
        Box visibleBounds = ObjectIcons.GetVisibleBounds(camera);
        float side = Math.Max(MinViewSize, Math.Max(visibleBounds.Size.X, visibleBounds.High.Y - collar.Y) * 1.04f);
        (camera.Object.Position, camera.Size) = (new(visibleBounds.Center.X, collar.Y + side / 2), side / 2);
    }
}
