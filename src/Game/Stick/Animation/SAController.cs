using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Animation;

/// <summary>A figure as an animated skeleton: seen while it runs, stands and climbs, and the pose that the ragdoll strives for.</summary>
public partial class SAController : Component, ISLimbsHolder, IStickRig
{
    readonly EngineLogger _log = new("SAController");
    readonly BodySprites _bodySprites = new();
    SController? _controller;

    /// <summary>In the order of SUtils.limbsNames.</summary>
    public SAnimationLimb[] animationLimbs;
    public Animator anim;
    public List<SAState> animationStates = [];
    public SAIKController ikController;
    public SAnimationCallbacks animationCallbacks;

    /// <summary>What clips move and stages place. It stands at the hip.</summary>
    public SceneObject animationObjectTransform;

    public event Action<ESAEvent>? OnAnimationEvent;
    public event Action<string>? OnAnimationCustomEvent;

    public bool IsVisible => _bodySprites.IsVisible;

    /// <summary>None in previews, which have only a skeleton.</summary>
    public SController? Controller => _controller ??= GetInParents<SController>();
    public SOrientation Orientation => Controller?.Orientation ?? SelfOrienation.Value;
    public StickModel ModelType => StickModel.Animation;

    public void Initialize() => _bodySprites.Collect(this);

    public ISLimb? GetLimb(string name) => animationLimbs.ElementAtOrDefault(SUtils.GetLimb(name));
    IStickRigLimb? IStickRig.GetLimb(string id) => (SAnimationLimb?)GetLimb(id);
    public ISLimb[] GetLimbs() => animationLimbs;
    public SceneObject[]? GetGraphicsAnchors() => null;
    public List<OutfitItem>? GetCurrentEquipedItems() => _bodySprites.Clothes;
    public void SetCurrentEquipedItems(List<OutfitItem>? items) => _bodySprites.Clothes = items;
    public Box GetBounds() => SUtils.GetBounds(animationLimbs);

    public void ShowAllGraphics(bool show) => _bodySprites.Show(show);

    /// <summary>Mirrors what is drawn on the limbs: each bone lies along its x, so what lies on one side of it goes to the other.</summary>
    public void FlipSprites()
    {
        foreach (SAnimationLimb limb in animationLimbs)
            FlipSprite(limb, Orientation);
    }

    /// <summary>Lets it look over its shoulder, until it turns round or does so again.</summary>
    public void TurnHead(SOrientation side) => FlipSprite(animationLimbs[SUtils.GetLimb("head")], side);

    /// <summary>Bends every joint the other way. What plays does the same in its next picture, which is too late for a ragdoll that takes the pose now.</summary>
    public void MirrorPose()
    {
        Span<float> jointAngles = stackalloc float[SUtils.limbsCount];
        for (int i = 0; i < jointAngles.Length; i++)
            jointAngles[i] = animationLimbs[i].t.LocalAngle - GetZeroAngle(i);
        for (int i = 0; i < jointAngles.Length; i++)
            animationLimbs[i].t.LocalAngle = GetZeroAngle(i) - jointAngles[i];
    }

    /// <summary>The angle that a limb's object has on its parent when its joint is at 0. Thighs hang on the skeleton itself but turn with the lowest part of the spine.</summary>
    public float GetZeroAngle(int limb) => animationLimbs[limb].zeroAngle + (limb > 0 && animationLimbs[limb].t.Parent == Object ? animationLimbs[0].t.LocalAngle : 0);

    [SceneCall]
    public void OnAnimation(ESAEvent e) => OnAnimationEvent?.Invoke(e);

    [SceneCall]
    public void OnAnimationCustom(string str) => OnAnimationCustomEvent?.Invoke(str);

    static void FlipSprite(SAnimationLimb limb, SOrientation side)
    {
        if (limb.limbSpriteRenderer?.Object is { } picture && picture.Flipped != (side == SOrientation.left))
            (picture.Flipped, picture.LocalAngle) = (!picture.Flipped, picture.LocalAngle + 180);
    }
}
