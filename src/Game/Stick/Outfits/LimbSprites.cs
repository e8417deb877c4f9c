using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Outfits;

/// <summary>
/// Creates the sprites of limbs and clothes. All artwork is upright and faces right. The outlines are separate sprites behind the whole chain of limbs, so
/// joints look clean in any pose.
/// </summary>
static class LimbSprites
{
    const int FarOutlineOrder = -46, TorsoOutlineOrder = -1, NearArmOutlineOrder = 59;
    static readonly Color NearTint = Color.White, FarTint = Color.Parse("#D2C2DC");

    public static void AddTo(SAController skeleton)
    {
        foreach (SAnimationLimb limb in skeleton.animationLimbs)
            limb.limbSpriteRenderer = Add(limb.t, limb.limbName, FigureInfo.Current[limb.limbName].SkeletonAngle);
    }

    public static void AddTo(SPController ragdoll)
    {
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
        {
            limb.limbSpriteRenderer = Add(limb.t, limb.limbName, FigureInfo.Current[limb.limbName].RagdollAngle);
            limb.skeletonSpriteRenderer = new() { Sprite = Assets.Get<Sprite>($"Stick/bones#{FigureInfo.GetBodyPart(limb.limbName)}"), Order = limb.limbSpriteRenderer.Order + GetClothesOrderOffset(limb.limbName) + 2, Color = Color.Clear };
            limb.limbSpriteRenderer.Object.Add(new SceneObject("bone") { limb.skeletonSpriteRenderer });
        }
    }

    /// <summary>
    /// Returns how many sorting orders a limb's clothes are above the bare limb. This puts jackets over trousers and shoes over socks, even on the far leg, whose foot is drawn first.
    /// </summary>
    public static int GetClothesOrderOffset(string limb) => limb[0] switch
    {
        's' => 3,
        'l' => 2 + 16 * (limb[^1] - '1'),
        _ => 2,
    };

    /// <summary>Creates a limb's sprite from a sprite sheet. If the sheet has no sprite for this limb, returns an empty object.</summary>
    /// <param name="suffix">Selects another sprite for the same limb, e.g. "-back".</param>
    public static SceneObject CreateSprite(string sheet, string limb, int orderOffset = 0, string suffix = "")
    {
        string path = $"{sheet}#{FigureInfo.GetBodyPart(limb)}{suffix}";
        if (!Assets.Has<Sprite>(path))
            return new(limb);
        bool isFar = limb[0] == 'l';
        int outlineOrder = isFar ? FarOutlineOrder : limb.StartsWith("rarm") ? NearArmOutlineOrder : TorsoOutlineOrder;
        return new(limb)
        {
            new SpriteVisual { Sprite = Assets.Get<Sprite>(path), Order = SUtils.limbsOrderLayers[limb] + orderOffset, Color = isFar ? FarTint : NearTint },
            new SceneObject("edge") { new SpriteVisual { Sprite = Assets.Get<Sprite>(path + ".edge"), Order = outlineOrder } },
        };
    }

    /// <summary>Covers the visible part of a limb with a tint. That's the limb's clothes or, if it's bare, the limb itself.</summary>
    public static void CoverWithTint(ISLimb limb, SpriteVisual tint)
    {
        SpriteVisual limbSprite = limb.GetGraphics();
        SpriteVisual visibleSprite = limbSprite.GetInChildren<OutfitItem>() is { showParentGraphics: false } clothes ? clothes.Get<SpriteVisual>()! : limbSprite;
        tint.Object.SetParent(limbSprite.Object, keepWorldTransform: false);
        (tint.Sprite, tint.Order) = (visibleSprite.Sprite, visibleSprite.Order + 1);
    }

    public static void SetVisible(SpriteVisual sprite, bool show)
    {
        sprite.Enabled = show;
        sprite.Object.FindChild("edge")!.Get<SpriteVisual>()!.Enabled = show;
    }

    /// <summary>Adds the same offset to the sorting order of everything on an object.</summary>
    public static void ShiftOrder(SceneObject obj, int offset)
    {
        if (offset == 0)
            return;
        foreach (Visual visual in obj.GetAllInChildren<Visual>(includeInactive: true))
            visual.Order += offset;
    }

    static SpriteVisual Add(SceneObject limb, string name, float standingAngle)
    {
        SceneObject sprite = CreateSprite("Stick/figure", name);
        sprite.LocalAngle = -standingAngle;
        limb.Add(sprite).SiblingIndex = 0;
        return sprite.Get<SpriteVisual>()!;
    }
}
