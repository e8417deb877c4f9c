using Mirevale.Stick.Animation;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A limb of the ragdoll. Reports collisions and shows injuries.</summary>
public class SPhysicsLimb : Component, ISLimb, IDamagable, IContactListener
{
    const float FlashTime = 1;   // seconds

    public SPLimbType type;
    public string limbName;
    public SceneObject t;
    public Body rb;
    public HingeJoint? hj;   // connects the limb to its parent
    public Collider col;

    /// <summary>Turns the limb to a world angle while the figure gets up and walks.</summary>
    public AngleDrive Configurable;
    public float turnLag;   // degrees the limb trails behind while the player rotates the figure
    public float jointStrength = 1;   // relative to a limb of normal size
    public float minJointStrength;   // fraction of the strength that remains after the hardest hits
    public SceneObject boneEndT;

    /// <summary>The corresponding limb of the skeleton.</summary>
    public SAnimationLimb animationLimb;
    public SpriteVisual limbSpriteRenderer;

    /// <summary>The bone, which shows through the limb after a hard hit.</summary>
    public SpriteVisual? skeletonSpriteRenderer;
    public Color targetSkeletonColor = Color.White;
    public Color burnedColor = new(0.1f, 0.1f, 0.1f);
    public float burnDamage;   // 0 to 1

    Color? _baseColor;
    double _ungroundTimer;
    (Contact? Contact, float Speed, double Time) _lastHit;

    public SPController physicsController { get; private set; }

    public event Action<LimbCollisionInfo>? OnLimbCollision;
    public event Action<SPhysicsLimb, DamageArgs>? OnGetDamage;

    /// <summary>Whether the limb is touching the ground, or was a moment ago.</summary>
    public bool isGrounded => Clock.Now < _ungroundTimer;

    /// <summary>The limb's own colour, darkened by burns.</summary>
    public Color baseColor => Color.Lerp(_baseColor ?? limbSpriteRenderer.Color, burnedColor, Math.Clamp(burnDamage, 0, 1));

    public void Initialize(SPController ragdoll)
    {
        physicsController = ragdoll;
        _baseColor ??= limbSpriteRenderer.Color;
        LimbSprites.ShiftOrder(limbSpriteRenderer.Object, SUtils.limbsOrderLayers[limbName] + ragdoll.sortingOrderOffset - limbSpriteRenderer.Order);
    }

    public void SetIsKinematic(bool isKinematic) => rb.Kinematic = isKinematic;

    /// <summary>Makes the limb flash in a colour. The colour's alpha is the flash's initial strength.</summary>
    public void HitColorAnimation(Color finalColor)
    {
        ShaderValues shaderValues = limbSpriteRenderer.Values ??= new();
        limbSpriteRenderer.Shader = Assets.Get<Shader>("Stick/Hit");
        Show(finalColor.A);
        Tween.Stop(limbSpriteRenderer);
        Tween.Value(limbSpriteRenderer, finalColor.A, 0, FlashTime, Show).With(Ease.InOutExpo).Then(() => (limbSpriteRenderer.Shader, limbSpriteRenderer.Values) = (null, null));

        void Show(float strength) => shaderValues.Set("_HitColor", finalColor with { A = strength });
    }

    /// <summary>Shows the bone, then fades it out. `opacity` is how visible the bone is at first, from 0 to 1.</summary>
    public void SkeletonAnimation(float opacity)
    {
        if (skeletonSpriteRenderer is not { } bone)
            return;
        Tween.Stop(bone);
        bone.Color = targetSkeletonColor with { A = opacity };
        bone.TweenColor(Color.Clear, FlashTime).With(Ease.InOutExpo);
    }

    public void AddBurnDamagePercent(float amount) => SetBurnDamagePercent(burnDamage + amount);

    public void SetBurnDamagePercent(float fraction)
    {
        burnDamage = Math.Clamp(fraction, 0, 1);
        DrawBurnDamage();
    }

    /// <summary>Darkens the limb according to its burns, on the ragdoll as well as on the skeleton, because either can be visible.</summary>
    public void DrawBurnDamage() => limbSpriteRenderer.Color = animationLimb.GetGraphics().Color = baseColor;

    public void TakeDamage(DamageArgs args) => OnGetDamage?.Invoke(this, args);

    public string GetName() => limbName;
    public SceneObject GetTransform() => t;
    public SpriteVisual GetGraphics() => limbSpriteRenderer;
    public Box GetBounds() => limbSpriteRenderer.Bounds;

    public void ContactBegan(Contact contact)
    {
        float impact = PUtils.GetCollisionDamage(contact, Object.Layer).Length();
        physicsController.WeakenJoints(impact);
        float impactFactor = physicsController.GetImpactFactor(contact);
        _lastHit = (contact, impactFactor * contact.Velocity.Length(), Clock.PhysicsNow);
        OnLimbCollision?.Invoke(new(this, contact, impactFactor * impact));
    }

    /// <summary>Adds the impulse of the physics step after a hit. Without it, the damage from a fall would depend on how late in the previous step the collision started.</summary>
    public void ContactStays(Contact contact)
    {
        if (!physicsController.groundedLayerMask.Has(contact.Other.Object.Layer))
            return;
        _ungroundTimer = Clock.Now + 2 * Clock.Step;
        if (contact == _lastHit.Contact && Clock.PhysicsNow < _lastHit.Time + 1.5 * Clock.Step)
            OnLimbCollision?.Invoke(new(this, contact, _lastHit.Speed * contact.Impulse.Length() * PUtils.GetDamageMultiplier(contact, Object.Layer)));
    }
}
