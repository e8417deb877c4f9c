using Mirevale.Stick.Animation;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Skins;

/// <summary>Draws the bare figure. A limb's picture is the first child of the limb: all that is drawn faces right and stands upright, and the picture turns it.</summary>
static class LimbPictures
{
    const int FarEdge = -46, TrunkEdge = -1, NearArmEdge = 59;
    static readonly Color Near = Color.White, Far = Color.Parse("#D2C2DC");

    public static void AddTo(SAController skeleton)
    {
        foreach (SAnimationLimb limb in skeleton.animationLimbs)
            limb.limbSpriteRenderer = Add(limb.t, limb.limbName, FigureInfo.Current[limb.limbName].SkeletonAngle);
    }

    public static void AddTo(SPController ragdoll)
    {
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.limbSpriteRenderer = Add(limb.t, limb.limbName, FigureInfo.Current[limb.limbName].RagdollAngle);
    }

    static SpriteVisual Add(SceneObject limb, string name, float standingAngle)
    {
        string path = $"Stick/figure#{FigureInfo.Part(name)}";
        bool isFar = name[0] == 'l';
        var picture = new SpriteVisual { Sprite = Assets.Get<Sprite>(path), Order = SUtils.limbsOrderLayers[name], Color = isFar ? Far : Near };
        int edgeOrder = isFar ? FarEdge : name.StartsWith("rarm") ? NearArmEdge : TrunkEdge;
        limb.Add(new SceneObject("picture", turn: -standingAngle) { picture, new SceneObject("edge") { new SpriteVisual { Sprite = Assets.Get<Sprite>(path + ".edge"), Order = edgeOrder } } }).Index = 0;
        return picture;
    }
}
