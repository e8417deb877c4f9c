using Mirevale.Stick.Skins;

namespace Mirevale.DevTools.Figure;

/// <summary>Takes pictures of outfits, head and collar: cut straight below, to stand on the lower edge of a card.</summary>
static class OutfitIcons
{
    /// <summary>In pixels.</summary>
    const int Side = 256;

    /// <summary>In metres: how far below the neck they end, what they show at least, and how far away the largest hat ends.</summary>
    const float Collar = 0.12f, Smallest = 0.95f, Largest = 2.6f;

    static readonly string[] Shown = ["head", "spine2", "spine1"];

    [Command("outfits.icons")]
    static async Task Take(string folder)
    {
        Directory.CreateDirectory(folder);
        var camera = new Camera { Order = 100 };
        SceneObject photographer = Scenes.Active.Add(new("photographer") { camera }), studio = Scenes.Active.Add(new("studio"));
        foreach (SkinInfo skin in Game.contentManager.SkinInfos.Where(static skin => skin.TemplateRefs.Count > 0))
        {
            (camera.Object.Position, camera.Size) = (ObjectIcons.Place, Largest);
            SController figure = Wardrobe.Dress(studio, skin, FigureTrials.Pose("Standing_0"), ObjectIcons.Place, SOrientation.right);
            foreach (ISLimb limb in figure.animationController.GetLimbs())
                limb.GetGraphics().Object.Active = Shown.Contains(limb.GetName());
            await After.Frames(2);
            Frame(camera, figure.animationController.GetLimb("head")!.GetTransform().Position - new Vector2(0, Collar));
            using Texture picture = ObjectIcons.Look(camera), icon = picture.Resize(Side, Side);
            await File.WriteAllBytesAsync(Path.Combine(folder, $"{skin.Type}.png"), icon.EncodePng());
            figure.Object.Destroy();
        }
        photographer.Destroy();
        studio.Destroy();
    }

    /// <summary>The lower edge at the collar, and all above it in sight.</summary>
    static void Frame(Camera camera, Vector2 collar)
    {
        Box seen = ObjectIcons.SeenBy(camera);
        float side = Math.Max(Smallest, Math.Max(seen.Size.X, seen.High.Y - collar.Y) * 1.04f);
        (camera.Object.Position, camera.Size) = (new(seen.Center.X, collar.Y + side / 2), side / 2);
    }
}
