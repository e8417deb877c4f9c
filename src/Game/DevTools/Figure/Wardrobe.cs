using Mirevale.DevTools.Yard;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Clothes;
using Mirevale.Stick.Skins;

namespace Mirevale.DevTools.Figure;

/// <summary>Shows every skin in every pose, for people who draw clothes.</summary>
static class Wardrobe
{
    static readonly Vector2 Room = new(2.2f, 2.6f), Corner = new(0, -500);

    [Command("wardrobe")]
    internal static async Task Take(string file, string orientation)
    {
        List<SkinInfo> skins = Game.contentManager.SkinInfos;
        List<SO_StickPose> poses = Assets.All<SO_StickPose>("StickPoses");
        SceneObject wardrobe = Scenes.Active.Add(new SceneObject("wardrobe"));
        foreach ((int row, SkinInfo skin) in skins.Index())
            foreach ((int column, SO_StickPose pose) in poses.Index())
                Dress(wardrobe, skin, pose.Pose, Corner + Room * new Vector2(column + 0.5f, row + 0.4f), Enum.Parse<SOrientation>(orientation));
        await After.Frames(2);   // some clothes move by themselves
        Vector2 size = Room * new Vector2(poses.Count, skins.Count);
        using Texture picture = PictureStrip.Look(Corner + size / 2, Math.Max(size.Y, size.X * App.Size.Y / App.Size.X) / 2);
        wardrobe.Destroy();
        await File.WriteAllBytesAsync(file, picture.EncodePng());
    }

    internal static SController Dress(SceneObject wardrobe, SkinInfo skin, StickPose pose, Vector2 at, SOrientation orientation)
    {
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(wardrobe);
        figure.Object.Position = at;
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = orientation });
        figure.animationController.EnableAnimator(false);   // or it would stand up again
        figure.activeAnimation.SetPose(pose);
        figure.Get<EquipmentPlayerHolder>()!.EquipAnimationController(skin);
        return figure;
    }
}
