using Mirevale.Data.AssetRefs;
using Mirevale.Effects.Bursts;

namespace Mirevale.Stick.Damage;

/// <summary>Applies damage to the figure and shows the result: blood, bones, flashes and sounds.</summary>
public class DamageReceiver : FigureComponent
{
    public const string GoldenPrefix = "Golden_";
    const string GoldenDecal = "Decal_Blood_Golden_0";
    const float StainDepth = 0.18f;   // metres from the point of impact to the centre of the bloodstain behind it

    const int HairOrder = -2;   // sorting order behind the head
    const float HairDuration = 1.5f;   // seconds the hair stands on end after an electric shock

    /// <summary>The colour in which limbs flash when they are hit hard.</summary>
    public Color hitColor = Color.White;
    public DamageBehaviourSettings dbs;

    readonly EngineLogger _log = new("DamageReceiver");
    SceneObject? _hair;

    /// <summary>Raised when a collision hurts one of the limbs, with the health before the collision.</summary>
    public event Action<LimbCollisionInfo, float>? OnLimbCollisionEvent;
    public event Action<SPhysicsLimb, DamageArgs, float>? OnLimbDamageEvent;

    /// <summary>Raised with the damage of every hit and collision. Fire and poison raise <see cref="StatusEffects.OnDamaged"/> instead.</summary>
    public event Action<float>? OnDamaged;

    /// <summary>Raised when the player's device should vibrate.</summary>
    public event Action<HapticPreset>? OnHapticFeedback;

    /// <summary>Raised when the player's figure or an ally crashes into one of this figure's limbs at full force.</summary>
    public event Action<SPhysicsLimb>? OnCrushedByPlayer;

    /// <summary>Raises <see cref="OnDamaged"/>, e.g. for screen effects.</summary>
    public void TakeDamageScreenEffect(float damage) => OnDamaged?.Invoke(damage);

    protected override void OnCreated()
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            limb.OnLimbCollision += OnLimbCollision;
            limb.OnGetDamage += OnLimbGetDamage;
        }
    }

    bool IsAlive => Figure.condition == SCondition.alive;

    /// <summary>The name of the blood decal. Empty for normal red blood.</summary>
    string BloodDecal => IsWearingGold(Ragdoll) || IsWearingGold(Skeleton) ? GoldenDecal : "";

    Color BloodColor => MAssets.GetColor(BloodDecal.Contains(GoldenPrefix) ? "GoldBlood" : "Blood");

    void OnLimbCollision(LimbCollisionInfo info)
    {
        (SPhysicsLimb limb, Contact contact, float impact) = info;
        bool isHitByPlayer = contact.OtherBody?.Object.Layer == SUtils.StickmanLayer;
        float damage = impact * SUtils.collisionDamageModificators[limb.limbName]
            * (isHitByPlayer ? dbs.playerCollisionMultiplier : dbs.collisionMultiplier);
        if (damage < 1 || Figure.isImmobilized && contact.OtherBody == null)
            return;   // walls can't hurt a figure that is pinned to them
        float oldHealth = Figure.health;
        Figure.health -= damage;
        if (damage > 0.3f * dbs.minShotDamageThreshold)
            OnHapticFeedback?.Invoke(HapticPreset.LightImpact);
        if (damage > dbs.minCollisionDamageThreshold)
            ShowWound(limb, contact.Points[0], damage);
        if (damage > dbs.skeletonMinDamage)
            ShowBone(limb, contact.Points[0], damage);
        if (isHitByPlayer && damage > 0.8f * dbs.skeletonMaxDamage)
        {
            _log.Info("OnHighDamage Slowmotion");
            OnCrushedByPlayer?.Invoke(limb);
        }
        TakeDamageScreenEffect(damage);
        OnLimbCollisionEvent?.Invoke(info, oldHealth);
    }

    void ShowWound(SPhysicsLimb limb, ContactPoint point, float damage)
    {
        Bleed(point.Position, point.Normal);
        Splatter(point, damage / dbs.minCollisionDamageThreshold);
        Flash(limb, (damage - dbs.minCollisionDamageThreshold) / (dbs.maxCollisionDamage - dbs.minCollisionDamageThreshold));
        OnHapticFeedback?.Invoke(HapticPreset.MediumImpact);
    }

    void ShowBone(SPhysicsLimb limb, ContactPoint point, float damage)
    {
        float strength = (damage - dbs.skeletonMinDamage) / (dbs.skeletonMaxDamage - dbs.skeletonMinDamage);
        limb.SkeletonAnimation(Math.Clamp(strength, 0.3f, 1));
        Figure.sounds.PlayBoneCrackSound(limb.t.Position, MathF.Min(strength, 1));
        OnHapticFeedback?.Invoke(HapticPreset.MediumImpact);
        Splatter(point, damage / dbs.skeletonMinDamage);
    }

    void OnLimbGetDamage(SPhysicsLimb limb, DamageArgs args)
    {
        if (Figure.life.isInvulnerable && args is BulletDamageArgs)
            return;   // bullets bounce off invulnerable figures
        float oldHealth = Figure.health, damage = args switch
        {
            BaseDamageArgs => args.damage,
            BulletDamageArgs => args.damage * dbs.shotMultiplier * SUtils.shotDamageModificators[limb.limbName],
            CutDamageArgs => args.damage * dbs.collisionMultiplier * SUtils.shotDamageModificators[limb.limbName],
            ExplosionDamageArgs => args.damage * dbs.explosionMultiplier,
            ElectricityDamageArgs => args.damage,
            _ => 0,
        };
        ShowHit(limb, args, damage);
        if (damage != 0)
            Figure.health -= damage;
        TakeDamageScreenEffect(damage);
        OnLimbDamageEvent?.Invoke(limb, args, oldHealth);
    }

    void ShowHit(SPhysicsLimb limb, DamageArgs args, float damage)
    {
        switch (args)
        {
            case BulletDamageArgs bullet:
                Flash(limb, MRandom.Range(0.7f, 0.9f));
                limb.SkeletonAnimation(MRandom.Range(0.7f, 0.9f));
                ShowBulletHit(limb, bullet, damage);
                break;
            case ElectricityDamageArgs shock:
                ShowElectricShock(shock);
                break;
            case BaseDamageArgs or CutDamageArgs or ExplosionDamageArgs:
                Flash(limb, MRandom.Range(0.7f, 0.9f));
                limb.SkeletonAnimation(MRandom.Range(0.5f, 0.8f));
                if (args is CutDamageArgs { c.Points: [var cut, ..] })
                    Bleed(cut.Position, -cut.Normal);   // the contact is reported from the blade's side, so its normal is reversed
                break;
        }
    }

    void ShowBulletHit(SPhysicsLimb limb, BulletDamageArgs bullet, float damage)
    {
        Bleed(bullet.point, bullet.normal, damage);
        if (Game.Data.Settings.EnableBlood)
            FX.Particle("gun_blood", bullet.point, Utils.ClampAngle360(Geometry.AngleOf(bullet.direction)))?.Tint(BloodColor);
        Figure.sounds.PlayShotSound(limb.t.Position, isPainful: damage > 3 && IsAlive);
        OnHapticFeedback?.Invoke(HapticPreset.MediumImpact);
    }

    /// <summary>Makes the whole figure flash and its hair stand on end.</summary>
    void ShowElectricShock(ElectricityDamageArgs shock)
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            Flash(limb, MRandom.Range(0.1f, 0.3f));
            limb.SkeletonAnimation(MRandom.Range(0.5f, 0.8f));
        }
        if (!_hair.Exists())
        {
            _hair = Ragdoll.GetLimb("head")!.GetGraphics().Object.Add(new SceneObject("hair", position: new(0, 0.3f)) { new SpriteVisual { Sprite = Assets.Get<Sprite>("FX/electricity#hair"), Order = HairOrder } });
            _hair.Destroy(delay: HairDuration);
        }
        if (IsAlive)
            Figure.sounds.PlayPainSound();
        if (shock.stunTime is > 0 and var time && IsAlive)
            Figure.statusEffects.Stun(time);
        if (shock.particleGO is { } lightning)
        {
            lightning.SetParent(Figure.GetLimb("spine0").GetTransform());
            lightning.LocalPosition = default;
        }
    }

    void Flash(SPhysicsLimb limb, float strength) => limb.HitColorAnimation(hitColor with { A = Math.Clamp(strength, 0, 1) });

    /// <summary>Sprays blood along the normal. Shots have a `damage` and always draw blood, while falls and cuts only do so now and then.</summary>
    void Bleed(Vector2 point, Vector2 normal, float? damage = null)
    {
        Color color = BloodColor;
        EffectsManager.instance.SummonParticle<BloodParticle>(point, Geometry.AngleOf(normal), blood =>
        {
            if (damage is { } amount)
                blood.SetupParticle(Math.Clamp(amount / dbs.maxCollisionDamage, 0.8f, 1.2f) * 0.5f);
            blood.ps!.Color = color;
        }, useDelay: damage == null);
    }

    /// <summary>Splatters blood on the surface the figure has hit. The bloodstain's centre is inside the surface, so that the stain doesn't stick out.</summary>
    void Splatter(ContactPoint point, float strength)
    {
        float size = Math.Clamp(strength * 0.5f, 1, 1.75f);
        FX.BloodSplatter(point.Position - point.Normal * (StainDepth * size), size, BloodDecal, playScream: IsAlive);
    }

    static bool IsWearingGold(ISLimbsHolder body) => body.GetCurrentEquipedItems()?.Exists(item => item.Object.Name.Contains(GoldenPrefix)) == true;
}
