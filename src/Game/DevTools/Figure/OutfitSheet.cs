using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.DevTools.Figure;

/// <summary>Renders every skin in every pose, as a reference for artists.</summary>
static class OutfitSheet
{
    static readonly Vector2 CellSize = new(2.2f, 2.6f), Origin = new(0, -500);   // metres

    [Command("outfits.sheet")]
    internal static async Task Render(string file, string orientation)
    {
        List<SkinInfo> skins = Game.contentManager.SkinInfos;
        List<SO_StickPose> poses = Assets.All<SO_StickPose>("StickPoses");
        SceneObject parent = Scenes.Active.Add(new SceneObject("outfits"));
        foreach ((int row, SkinInfo skin) in skins.Index())
            foreach ((int column, SO_StickPose pose) in poses.Index())
                CreateDressedFigure(parent, skin, pose.Pose, Origin + CellSize * new Vector2(column + 0.5f, row + 0.4f), Enum.Parse<SOrientation>(orientation));
        await After.Frames(2);   // some clothes take a frame to reach their position
        Vector2 size = CellSize * new Vector2(poses.Count, skins.Count);
        using Texture texture = FrameStrip.CaptureWindow(Origin + size / 2, Math.Max(size.Y, size.X * App.Size.Y / App.Size.X) / 2);
        parent.Destroy();
        await File.WriteAllBytesAsync(file, texture.EncodePng());
    }

    internal static SController CreateDressedFigure(SceneObject parent, SkinInfo skin, StickPose pose, Vector2 position, SOrientation orientation)
    {
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(parent);
        figure.Object.Position = position;
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = orientation });
        figure.animationController.EnableAnimator(false);   // otherwise, the figure would go back to its standing pose
        figure.activeAnimation.SetPose(pose);
        figure.Get<EquipmentPlayerHolder>()!.EquipAnimationController(skin);
        return figure;
    }
}
