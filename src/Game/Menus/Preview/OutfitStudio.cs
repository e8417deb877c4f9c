using Mirevale.Stick.Clothes;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure in an outfit poses for a camera, for an image of the interface. It stands there until it is destroyed.</summary>
public class OutfitStudio : Component
{
    /// <summary>In metres: what is seen, with room for any hat and, below the ground, for flippers; and from its lower edge to the hip.</summary>
    const float Height = 3.12f, HipHeight = 1.14f;

    /// <summary>The same for a face: where its chin and its nose are, what is seen of it at least, and the room above a hat.</summary>
    const float ChinHeight = 1.72f, NoseHeight = 1.83f, LeastFace = 0.74f, HatMargin = 0.05f;

    /// <summary>Far below whatever the scene holds.</summary>
    static readonly Vector2 Place = new(0, -500);

    SController _figure;

    public TargetTexture Picture { get; private set; }

    public static OutfitStudio Open(SkinInfo outfit, int width, int height)
    {
        OutfitStudio studio = Open(width, height, "cheer");
        studio._figure.Get<EquipmentPlayerHolder>()!.EquipSkinOnAnimation(outfit.GetSkinData());
        studio.Look(0, Height);
        return studio;
    }

    /// <summary>The player's, in what he wears.</summary>
    /// <param name="look">Of a head alone: its eyes, where the outfit leaves them bare. "happy", "dazed" or "asleep".</param>
    public static OutfitStudio OpenFace(int width, int height, string clip, string? look)
    {
        OutfitStudio studio = Open(width, height, clip);
        if (look != null)
            studio.ShowHeadOnly(look);
        studio._figure.Get<EquipmentPlayerHolder>()!.EquipAnimationController();
        float hatTop = studio.Below<HelmetItem>()?.Get<SpriteVisual>()?.Bounds.High.Y - Place.Y ?? 0;
        float low = look == null ? ChinHeight : NoseHeight;   // who holds on to an edge hangs lower than who cheers
        studio.Look(low, Math.Max(low + LeastFace, hatTop + HatMargin));
        return studio;
    }

    protected override void OnDestroyed() => Picture.Dispose();

    static OutfitStudio Open(int width, int height, string clip)
    {
        var studio = new OutfitStudio { Picture = new(width, height) };
        Scenes.Active.Add(new SceneObject("studio", at: Place) { studio });
        SController figure = studio._figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(studio.Object);
        figure.Object.LocalPosition = new(0, HipHeight);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.animationController.anim.InRealTime = true;   // the level may stand still meanwhile
        figure.animationController.PlayStunt(clip);
        return studio;
    }

    /// <summary>What hangs on its back would be cut off.</summary>
    void ShowHeadOnly(string look)
    {
        foreach (ISLimb limb in _figure.animationController.GetLimbs())
            limb.GetGraphics().Object.Active = limb.GetName() == "head";
        _figure.animationController.GetLimb("head")!.GetGraphics().Sprite = Assets.Get<Sprite>("Stick/looks#" + look);
    }

    /// <summary>From so high to so high.</summary>
    void Look(float low, float high) =>
        Object.Add(new SceneObject("camera", at: new(0, (low + high) / 2)) { new Camera { Target = Picture, Size = (high - low) / 2, Background = Color.Clear } });
}
