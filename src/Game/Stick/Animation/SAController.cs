using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Animation;

/// <summary>A figure's animated skeleton. It is visible while the figure runs, stands, climbs or aims. The rest of the time, the ragdoll is visible instead, and imitates the skeleton's pose.</summary>
public partial class SAController : Component, ISLimbsHolder, IStickRig
{
    readonly EngineLogger _log = new("SAController");
    readonly BodySprites _bodySprites = new();
    SController? _controller;

    /// <summary>The skeleton's limbs, in the order of <see cref="SUtils.limbsNames"/>.</summary>
    public SAnimationLimb[] animationLimbs;
    public Animator anim;
    public List<SAState> animationStates = [];
    public SAIKController ikController;
    public SAnimationCallbacks animationCallbacks;

    /// <summary>The skeleton's root, at the hip. Moving it only moves the figure while the skeleton is visible.</summary>
    public SceneObject animationObjectTransform;

    public event Action<ESAEvent>? OnAnimationEvent;
    public event Action<string>? OnAnimationCustomEvent;

    public bool IsVisible => _bodySprites.IsVisible;

    /// <summary>The figure the skeleton belongs to. Null for standalone skeletons, such as those used for blending.</summary>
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

    /// <summary>Mirrors each limb's sprite across its bone to match the figure's orientation.</summary>
    public void FlipSprites()
    {
        foreach (SAnimationLimb limb in animationLimbs)
            FlipSprite(limb, Orientation);
    }

    /// <summary>Turns the head to one side, where it stays until the figure turns around.</summary>
    public void TurnHead(SOrientation orientation) => FlipSprite(animationLimbs[SUtils.GetLimb("head")], orientation);

    /// <summary>Mirrors the pose immediately instead of in the next frame, because the ragdoll is about to copy the pose.</summary>
    public void MirrorPose()
    {
        Span<float> jointAngles = stackalloc float[SUtils.limbsCount];
        for (int i = 0; i < jointAngles.Length; i++)
            jointAngles[i] = animationLimbs[i].t.LocalAngle - GetZeroAngle(i);
        for (int i = 0; i < jointAngles.Length; i++)
            animationLimbs[i].t.LocalAngle = GetZeroAngle(i) - jointAngles[i];
    }

    /// <summary>Returns the limb's local angle at a joint angle of 0. For thighs, this includes the hip's rotation, because thighs aren't children of the hip.</summary>
    public float GetZeroAngle(int limb) => animationLimbs[limb].zeroAngle + (limb > 0 && animationLimbs[limb].t.Parent == Object ? animationLimbs[0].t.LocalAngle : 0);

    [SceneCall]
    public void OnAnimation(ESAEvent e) => OnAnimationEvent?.Invoke(e);

    [SceneCall]
    public void OnAnimationCustom(string eventName) => OnAnimationCustomEvent?.Invoke(eventName);

    static void FlipSprite(SAnimationLimb limb, SOrientation orientation)
    {
        if (limb.limbSpriteRenderer?.Object is { } spriteObject && spriteObject.Flipped != (orientation == SOrientation.left))
            (spriteObject.Flipped, spriteObject.LocalAngle) = (!spriteObject.Flipped, spriteObject.LocalAngle + 180);
    }
}
