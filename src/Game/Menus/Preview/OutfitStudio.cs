using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure in an outfit cheers for a camera, for an image of the interface. It stands there until it is destroyed.</summary>
public class OutfitStudio : Component
{
    /// <summary>In metres: what is seen, with room for any hat and, below the ground, for flippers; and from its lower edge to the hip.</summary>
    const float Height = 3.12f, HipHeight = 1.14f;

    /// <summary>The same for a face: where its chin is, what is seen of it at least, and the room above a hat.</summary>
    const float ChinHeight = 1.72f, LeastFace = 0.74f, HatMargin = 0.05f;

    /// <summary>Far below whatever the scene holds.</summary>
    static readonly Vector2 Place = new(0, -500);

    public TargetTexture Picture { get; private set; }

    public static OutfitStudio Open(SkinInfo outfit, int width, int height)
    {
        OutfitStudio studio = Open(outfit.GetSkinData(), width, height);
        studio.Look(0, Height);
        return studio;
    }

    /// <summary>The player's, in what he wears.</summary>
    public static OutfitStudio OpenFace(int width, int height)
    {
        OutfitStudio studio = Open(SPlayer.instance.controller.equipmentHolder.GetEquipedSkinData(), width, height);
        float hatTop = studio.Below<HelmetItem>()?.Get<SpriteVisual>()?.Bounds.High.Y - Place.Y ?? 0;
        studio.Look(ChinHeight, Math.Max(ChinHeight + LeastFace, hatTop + HatMargin));
        return studio;
    }

    protected override void OnDestroyed() => Picture.Dispose();

    static OutfitStudio Open(SkinData clothes, int width, int height)
    {
        var studio = new OutfitStudio { Picture = new(width, height) };
        Scenes.Active.Add(new SceneObject("studio", at: Place) { studio });
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(studio.Object);
        figure.Object.LocalPosition = new(0, HipHeight);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.animationController.PlayStunt("cheer");
        figure.Get<EquipmentPlayerHolder>()!.EquipSkinOnAnimation(clothes);
        return studio;
    }

    /// <summary>From so high to so high.</summary>
    void Look(float low, float high) =>
        Object.Add(new SceneObject("camera", at: new(0, (low + high) / 2)) { new Camera { Target = Picture, Size = (high - low) / 2, Background = Color.Clear } });
}
