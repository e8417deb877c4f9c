using Mirevale.Stick.Animation;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A limb of the ragdoll: reports what it meets, and shows how it was hurt.</summary>
public class SPhysicsLimb : Component, ISLimb, IDamagable, IContactListener
{
    const float FlashTime = 1;

    public SPLimbType type;
    public string limbName;
    public SceneObject t;
    public Body rb;

    /// <summary>To the limb that it hangs on.</summary>
    public HingeJoint? hj;
    public Collider col;

    /// <summary>Turns the limb against the world when the figure gets up and walks.</summary>
    public AngleDrive Configurable;

    /// <summary>By how many degrees it trails behind while the figure turns itself.</summary>
    public float turnLag;

    /// <summary>Of its joint, next to that of a limb of the usual size.</summary>
    public float jointStrength = 1;

    /// <summary>The share of its strength that the hardest hit leaves to its joint.</summary>
    public float leastFirmness;

    /// <summary>The far end of the bone.</summary>
    public SceneObject boneEndT;

    /// <summary>The same limb of the skeleton.</summary>
    public SAnimationLimb animationLimb;
    public SpriteVisual limbSpriteRenderer;

    /// <summary>The bone, seen through the limb after a hard hit.</summary>
    public SpriteVisual? skeletonSpriteRenderer;
    public Color targetSkeletonColor = Color.White;
    public Color burnedColor = new(0.1f, 0.1f, 0.1f);

    /// <summary>0 to 1.</summary>
    public float burnDamage;

    Color? _baseColor;
    double _ungroundTimer;
    (Contact? Contact, float Speed, double Time) _lastHit;

    /// <summary>The ragdoll it belongs to.</summary>
    public SPController physicsController { get; private set; }

    public event Action<LimbCollisionInfo>? OnLimbCollision;
    public event Action<SPhysicsLimb, DamageArgs>? OnGetDamage;

    /// <summary>It touches the ground, or did so a moment ago.</summary>
    public bool isGrounded => Clock.Now < _ungroundTimer;

    /// <summary>Its own colour, as far as it isn't burnt.</summary>
    public Color baseColor => Color.Lerp(_baseColor ?? limbSpriteRenderer.Color, burnedColor, Math.Clamp(burnDamage, 0, 1));

    public void Initialize(SPController model)
    {
        physicsController = model;
        _baseColor ??= limbSpriteRenderer.Color;
        LimbSprites.ShiftOrder(limbSpriteRenderer.Object, SUtils.limbsOrderLayers[limbName] + model.sortingOrderOffset - limbSpriteRenderer.Order);
    }

    public void SetIsKinematic(bool isKinematic) => rb.Kinematic = isKinematic;

    /// <summary>Lays a colour over the limb, as strongly as its alpha says, and lets it fade.</summary>
    public void HitColorAnimation(Color finalColor)
    {
        ShaderValues hit = limbSpriteRenderer.Values ??= new();
        limbSpriteRenderer.Shader = Assets.Get<Shader>("Stick/Hit");
        Show(finalColor.A);
        Tween.Stop(limbSpriteRenderer);
        Tween.Value(limbSpriteRenderer, finalColor.A, 0, FlashTime, Show).With(Ease.InOutExpo).Then(() => (limbSpriteRenderer.Shader, limbSpriteRenderer.Values) = (null, null));

        void Show(float strength) => hit.Set("_HitColor", finalColor with { A = strength });
    }

    /// <summary>Shows the bone, at 1 in full.</summary>
    public void SkeletonAnimation(float percent)
    {
        if (skeletonSpriteRenderer is not { } bone)
            return;
        Tween.Stop(bone);
        bone.Color = targetSkeletonColor with { A = percent };
        bone.TweenColor(Color.Clear, FlashTime).With(Ease.InOutExpo);
    }

    public void AddBurnDamagePercent(float amount) => SetBurnDamagePercent(burnDamage + amount);

    public void SetBurnDamagePercent(float percent)
    {
        burnDamage = Math.Clamp(percent, 0, 1);
        DrawBurnDamage();
    }

    /// <summary>On the skeleton, too: the figure may be on a stage, or reach one.</summary>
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

    /// <summary>A crash that begins late in a step lands most of its impulse in the next. That counts too, or it would be luck how much a fall hurts.</summary>
    public void ContactStays(Contact contact)
    {
        if (!physicsController.groundedLayerMask.Has(contact.Other.Object.Layer))
            return;
        _ungroundTimer = Clock.Now + 2 * Clock.Step;
        if (contact == _lastHit.Contact && Clock.PhysicsNow < _lastHit.Time + 1.5 * Clock.Step)
            OnLimbCollision?.Invoke(new(this, contact, _lastHit.Speed * contact.Impulse.Length() * PUtils.GetHardness(contact, Object.Layer)));
    }
}
