using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>A figure in an outfit poses for a camera, for an image of the interface. It stands there until it is destroyed.</summary>
public class OutfitStudio : Component
{
    /// <summary>In metres: what is seen at least, with room for flippers below the ground; and from its lower edge to the hip.</summary>
    const float Height = 3.24f, HipHeight = 1.26f;

    /// <summary>The same for a face: where its chin and its nose are, and what is seen of it at least.</summary>
    const float ChinHeight = 1.84f, NoseHeight = 1.95f, MinFaceHeight = 0.74f;

    /// <summary>In metres, around what it wears, which swings.</summary>
    const float Margin = 0.06f;

    /// <summary>Far below whatever the scene holds.</summary>
    static readonly Vector2 StudioPosition = new(0, -500);

    SController _figure;

    public TargetTexture Picture { get; private set; }

    public static OutfitStudio Open(SkinInfo outfit, int width, int height)
    {
        OutfitStudio studio = Open(width, height, "cheer");
        studio._figure.Get<EquipmentPlayerHolder>()!.EquipSkinOnAnimation(outfit.GetSkinData());
        studio.AddCamera(0, Height);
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
        studio.AddCamera(look == null ? ChinHeight : NoseHeight, MinFaceHeight);   // who holds on to an edge hangs lower than who cheers
        return studio;
    }

    protected override void OnDestroyed() => Picture.Dispose();

    static OutfitStudio Open(int width, int height, string clip)
    {
        var studio = new OutfitStudio { Picture = new(width, height) };
        Scenes.Active.Add(new SceneObject("studio", at: StudioPosition) { studio });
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

    /// <summary>From so high upwards, at least so much, and all that it wears there.</summary>
    void AddCamera(float bottom, float minHeight)
    {
        Box seen = GetAllInChildren<Visual>().GetBoundsAbove(StudioPosition.Y + bottom);
        float reach = Math.Max(seen.High.X, -seen.Low.X) + Margin, height = Math.Max(minHeight, seen.High.Y - StudioPosition.Y + Margin - bottom);
        float size = Math.Max(height / 2, reach * Picture.Height / Picture.Width);
        Object.Add(new SceneObject("camera", at: new(0, bottom + size)) { new Camera { Target = Picture, Size = size, Background = Color.Clear } });
    }
}
