using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Outfits;

/// <summary>
/// Draws limbs and what they wear. A limb's picture is its first child: all that is drawn faces right and stands upright, and the picture turns it.
/// Each drawing has an edge, and edges lie behind the whole chain of limbs, so that joints are clean in any pose.
/// </summary>
static class LimbSprites
{
    const int FarEdgeOrder = -46, TorsoEdgeOrder = -1, NearArmEdgeOrder = 59;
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
            limb.skeletonSpriteRenderer = new() { Sprite = Assets.Get<Sprite>($"Stick/bones#{FigureInfo.Part(limb.limbName)}"), Order = limb.limbSpriteRenderer.Order + GetClothesOrderOffset(limb.limbName) + 2, Color = Color.Clear };
            limb.limbSpriteRenderer.Object.Add(new SceneObject("bone") { limb.skeletonSpriteRenderer });
        }
    }

    /// <summary>
    /// By how many orders clothes lie above the bare limb. A jacket hangs over the trousers, and a shoe covers the sock also on the far leg, whose foot is drawn first.
    /// </summary>
    public static int GetClothesOrderOffset(string limb) => limb[0] switch
    {
        's' => 3,
        'l' => 2 + 16 * (limb[^1] - '1'),
        _ => 2,
    };

    /// <summary>What a sheet has for a limb, which may be nothing: whoever wears it is bare there.</summary>
    /// <param name="suffix">Ends the name of a picture that belongs to the limb's.</param>
    public static SceneObject CreateSprite(string sheet, string limb, int orderOffset = 0, string suffix = "")
    {
        string path = $"{sheet}#{FigureInfo.Part(limb)}{suffix}";
        if (!Assets.Has<Sprite>(path))
            return new(limb);
        bool isFar = limb[0] == 'l';
        int edge = isFar ? FarEdgeOrder : limb.StartsWith("rarm") ? NearArmEdgeOrder : TorsoEdgeOrder;
        return new(limb)
        {
            new SpriteVisual { Sprite = Assets.Get<Sprite>(path), Order = SUtils.limbsOrderLayers[limb] + orderOffset, Color = isFar ? FarTint : NearTint },
            new SceneObject("edge") { new SpriteVisual { Sprite = Assets.Get<Sprite>(path + ".edge"), Order = edge } },
        };
    }

    /// <summary>Lays a tint over what is seen of a limb: its clothes, unless they leave it bare.</summary>
    public static void CoverWithTint(ISLimb limb, SpriteVisual tint)
    {
        SpriteVisual limbSprite = limb.GetGraphics();
        SpriteVisual visibleSprite = limbSprite.GetInChildren<OutfitItem>() is { showParentGraphics: false } clothes ? clothes.Get<SpriteVisual>()! : limbSprite;
        tint.Object.SetParent(limbSprite.Object, keepWorldTransform: false);
        (tint.Sprite, tint.Order) = (visibleSprite.Sprite, visibleSprite.Order + 1);
    }

    public static void SetVisible(SpriteVisual picture, bool show)
    {
        picture.Enabled = show;
        picture.Object.FindChild("edge")!.Get<SpriteVisual>()!.Enabled = show;
    }

    /// <summary>Moves all that is drawn on an object forward, so that what lies around it stays before or behind it.</summary>
    public static void ShiftOrder(SceneObject o, int offset)
    {
        if (offset == 0)
            return;
        foreach (Visual visual in o.GetAllInChildren<Visual>(includeInactive: true))
            visual.Order += offset;
    }

    static SpriteVisual Add(SceneObject limb, string name, float standingAngle)
    {
        SceneObject picture = CreateSprite("Stick/figure", name);
        picture.LocalAngle = -standingAngle;
        limb.Add(picture).SiblingIndex = 0;
        return picture.Get<SpriteVisual>()!;
    }
}
