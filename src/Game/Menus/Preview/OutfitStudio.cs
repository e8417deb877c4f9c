using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure in an outfit cheers for a camera, for an image of the interface. It stands there until it is destroyed.</summary>
public class OutfitStudio : Component
{
    /// <summary>In metres: what is seen, with room for any hat and, below the ground, for flippers; and from its lower edge to the hip.</summary>
    const float Height = 3.12f, HipHeight = 1.14f;

    /// <summary>Far below whatever the scene holds.</summary>
    static readonly Vector2 Place = new(0, -500);

    public TargetTexture Picture { get; private set; }

    public static OutfitStudio Open(SkinInfo outfit, int width, int height)
    {
        var studio = new OutfitStudio { Picture = new(width, height) };
        Scenes.Active.Add(new SceneObject("studio", at: Place)
        {
            studio, new SceneObject("camera", at: new(0, Height / 2)) { new Camera { Target = studio.Picture, Size = Height / 2, Background = Color.Clear } },
        });
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(studio.Object);
        figure.Object.LocalPosition = new(0, HipHeight);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.animationController.PlayStunt("cheer");
        figure.Get<EquipmentPlayerHolder>()!.EquipAnimationController(outfit);
        return studio;
    }

    protected override void OnDestroyed() => Picture.Dispose();
}
