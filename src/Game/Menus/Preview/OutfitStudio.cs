using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Preview;

/// <summary>Renders a figure for the UI, in an outfit and a pose. The image keeps updating until the studio is destroyed.</summary>
public class OutfitStudio : Component
{
    const float Height = 3.24f, HipHeight = 1.26f;   // metres; leaves room for flippers below the ground
    const float ChinHeight = 1.84f, NoseHeight = 1.95f, MinFaceHeight = 0.74f;   // metres; portraits start at the chin or the nose
    const float Margin = 0.06f;   // metres around the outfit, whose parts may swing

    static readonly Vector2 StudioPosition = new(0, -500);   // far below everything else in the scene

    SController _figure;

    public RenderTexture Texture { get; private set; }

    /// <summary>The colour of the player's hands in the current outfit.</summary>
    public Color HandColor
    {
        get
        {
            SkinType gloves = _figure.Get<EquipmentPlayerHolder>()!.GetEquipedSkinData().GetByPart(BodyPartType.Arms).Skin;
            return Game.contentManager.SkinInfos.Find(info => info.Type == gloves)?.HandColor ?? Palette.Cream;
        }
    }

    public static OutfitStudio Open(SkinInfo outfit, int width, int height)
    {
        OutfitStudio studio = Open(width, height, "cheer");
        studio._figure.Get<EquipmentPlayerHolder>()!.EquipSkinOnAnimation(outfit.GetSkinData());
        studio.AddCamera(0, Height);
        return studio;
    }

    /// <summary>Opens a studio for a portrait of the player's figure in its current outfit.</summary>
    /// <param name="expression">If set, only the head is shown, with this expression: "happy", "dazed" or "asleep". Outfits that hide the eyes also hide the expression.</param>
    public static OutfitStudio OpenPortrait(int width, int height, string clip, string? expression)
    {
        OutfitStudio studio = Open(width, height, clip);
        if (expression != null)
            studio.ShowHeadOnly(expression);
        studio._figure.Get<EquipmentPlayerHolder>()!.EquipAnimationController();
        studio.AddCamera(expression == null ? ChinHeight : NoseHeight, MinFaceHeight);   // cheering figures are shown from the chin up, and those that peek over an edge from the nose up
        return studio;
    }

    protected override void OnDestroyed() => Texture.Dispose();

    static OutfitStudio Open(int width, int height, string clip)
    {
        var studio = new OutfitStudio { Texture = new(width, height) };
        Scenes.Active.Add(new SceneObject("studio", position: StudioPosition) { studio });
        SController figure = studio._figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(studio.Object);
        figure.Object.LocalPosition = new(0, HipHeight);
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        figure.animationController.anim.InRealTime = true;   // the level may be paused
        figure.animationController.PlayStunt(clip);
        return studio;
    }

    /// <summary>Hides everything but the head, because the image would cut off anything on the figure's back.</summary>
    void ShowHeadOnly(string expression)
    {
        foreach (ISLimb limb in _figure.animationController.GetLimbs())
            limb.GetGraphics().Object.Active = limb.GetName() == "head";
        _figure.animationController.GetLimb("head")!.GetGraphics().Sprite = Assets.Get<Sprite>("Stick/looks#" + expression);
    }

    /// <summary>Adds a camera that shows the figure from a given height upwards, including tall hats.</summary>
    void AddCamera(float bottom, float minHeight)
    {
        Box visibleBounds = GetAllInChildren<Visual>().GetBoundsAbove(StudioPosition.Y + bottom);
        float halfWidth = Math.Max(visibleBounds.High.X, -visibleBounds.Low.X) + Margin, height = Math.Max(minHeight, visibleBounds.High.Y - StudioPosition.Y + Margin - bottom);
        float size = Math.Max(height / 2, halfWidth * Texture.Height / Texture.Width);
        Object.Add(new SceneObject("camera", position: new(0, bottom + size)) { new Camera { Target = Texture, Size = size, Background = Color.Clear } });
    }
}
