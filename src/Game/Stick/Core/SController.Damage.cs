using Mirevale.Data.Look;
using Mirevale.Gameplay.Damage;
using Mirevale.Hud;
using Mirevale.Stick.Core.Damage;
using Mirevale.Stick.Core.Ragdoll;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Effects;

namespace Mirevale.Stick.Core;

/// <summary>What hits the figure, and how it is seen and heard.</summary>
public partial class SController
{
    public const string GoldenPrefix = "Golden_";
    const string GoldenDecal = "Decal_Blood_Golden_0";

    /// <summary>A limb that is hit hard has it for a moment.</summary>
    public Color hitColor = Color.White;
    public DamageBehaviourSettings dbs;

    /// <summary>Given the health before.</summary>
    public event Action<LimbCollisionInfo, float>? OnLimbCollisionEvent;
    public event Action<SPhysicsLimb, DamageArgs, float>? OnLimbDamageEvent;

    bool IsOwnedByPlayer => currentInitSettings.ownerType == StickmanOwnerType.Player;

    /// <summary>Empty for red blood.</summary>
    string BloodDecal => WearsGold(physicsController) || WearsGold(animationController) ? GoldenDecal : "";

    void OnLimbCollision(LimbCollisionInfo info)
    {
        (SPhysicsLimb limb, Contact contact, float impact) = info;
        bool isPlayer = contact.OtherBody?.Object.Layer == SUtils.StickmanLayer;
        float damage = impact * SUtils.collisionDamageModificators[limb.limbName]
            * (isPlayer ? dbs.playerCollisionMultiplier : dbs.collisionMultiplier);
        if (damage < 1)
            return;
        float before = health;
        health -= damage;
        if (damage > 0.3f * dbs.minShotDamageThreshold)
            Vibrate(HapticPreset.LightImpact);
        if (damage > dbs.minCollisionDamageThreshold)
            ShowWound(limb, contact.Points[0], damage);
        if (damage > dbs.skeletonMinDamage)
            ShowBone(limb, contact.Points[0], damage);
        if (isPlayer && damage > 0.8f * dbs.skeletonMaxDamage)
        {
            EffectsManager.instance.ActionMomentEffect(limb.t, 3);
            EngineLog.Info("OnHighDamage Slowmotion");
        }
        TakeDamageScreenEffect(damage);
        OnLimbCollisionEvent?.Invoke(info, before);
    }

    void ShowWound(SPhysicsLimb limb, ContactPoint point, float damage)
    {
        Bleed(point.Position, point.Normal);
        Splatter(point.Position, damage / dbs.minCollisionDamageThreshold);
        Flash(limb, (damage - dbs.minCollisionDamageThreshold) / (dbs.maxCollisionDamage - dbs.minCollisionDamageThreshold));
        Vibrate(HapticPreset.MediumImpact);
    }

    void ShowBone(SPhysicsLimb limb, ContactPoint point, float damage)
    {
        float strength = (damage - dbs.skeletonMinDamage) / (dbs.skeletonMaxDamage - dbs.skeletonMinDamage);
        limb.SkeletonAnimation(Math.Clamp(strength, 0.3f, 1));
        PlayAt(boneCrackAudioInfo, limb.t.Position, cooldown: 0.25f, volume: strength);
        Vibrate(HapticPreset.MediumImpact);
        Splatter(point.Position, damage / dbs.skeletonMinDamage);
    }

    void OnLimbGetDamage(SPhysicsLimb limb, DamageArgs args)
    {
        float before = health, damage = args switch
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
            health -= damage;
        TakeDamageScreenEffect(damage);
        OnLimbDamageEvent?.Invoke(limb, args, before);
    }

    void ShowHit(SPhysicsLimb limb, DamageArgs args, float damage)
    {
        switch (args)
        {
            case BulletDamageArgs bullet:
                Flash(limb, MRandom.Range(0.7f, 0.9f));
                limb.SkeletonAnimation(MRandom.Range(0.7f, 0.9f));
                ShowShot(limb, bullet, damage);
                break;
            case ElectricityDamageArgs shock:
                Electrify(shock);
                break;
            case BaseDamageArgs or CutDamageArgs or ExplosionDamageArgs:
                Flash(limb, MRandom.Range(0.7f, 0.9f));
                limb.SkeletonAnimation(MRandom.Range(0.5f, 0.8f));
                if (args is CutDamageArgs { c.Points: [var cut, ..] })
                    Bleed(cut.Position, cut.Normal, damage);
                break;
        }
    }

    void ShowShot(SPhysicsLimb limb, BulletDamageArgs bullet, float damage)
    {
        Bleed(bullet.point, bullet.normal, damage);
        FX.Particle("gun_blood", bullet.point, Utils.ClampAngle360(Geometry.AngleOf(bullet.direction)));
        if (damage > 3)
            PlayAt(screamAudioInfo, limb.t.Position, cooldown: 0.5f);
        PlayAt(bulletHitAudioInfo, limb.t.Position, cooldown: 0.025f);
        Vibrate(HapticPreset.MediumImpact);
    }

    /// <summary>All of it twitches.</summary>
    void Electrify(ElectricityDamageArgs shock)
    {
        foreach (SPhysicsLimb limb in physicsController.physicsLimbs)
        {
            Flash(limb, MRandom.Range(0.1f, 0.3f));
            limb.SkeletonAnimation(MRandom.Range(0.5f, 0.8f));
        }
        PlayAt(screamFireAudioInfo, Hip, cooldown: 0.2f);
        if (shock.stunTime is { } time && condition == SCondition.alive)
            Stun(time);
        if (shock.particleGO is { } lightning)
        {
            lightning.SetParent(GetLimb("spine0").GetTransform());
            lightning.LocalPosition = default;
        }
    }

    /// <summary>Reddens the screen of a player who is hurt.</summary>
    public void TakeDamageScreenEffect(float damage)
    {
        if (damage > 0.03f * maxHealth && IsPlayer && GameplayUI.inst.Exists())
            GameplayUI.inst.AddBloodScreen(Math.Clamp(damage / maxHealth * 10, 0.3f, 1));
    }

    void Flash(SPhysicsLimb limb, float strength) => limb.HitColorAnimation(hitColor with { A = Math.Clamp(strength, 0, 1) });

    /// <summary>The blood leaves along the normal. What a weapon does looks as bad as it is.</summary>
    void Bleed(Vector2 point, Vector2 normal, float? damage = null)
    {
        Color color = MAssets.GetColor(BloodDecal.Contains(GoldenPrefix) ? "GoldBlood" : "Blood");
        EffectsManager.instance.SummonParticle<BloodParticle>(point, Geometry.AngleOf(normal), blood =>
        {
            if (damage is { } hurt)
                blood.SetupParticle(Math.Clamp(hurt / dbs.maxCollisionDamage, 0.8f, 1.2f) * 0.5f);
            blood.ps!.Color = color;
        }, useDelay: true);
    }

    void Splatter(Vector2 point, float strength) => FX.BloodSplatter(point, Math.Clamp(strength * 0.5f, 1, 1.75f), BloodDecal);

    void Vibrate(HapticPreset preset)
    {
        if (IsOwnedByPlayer)
            EffectsManager.Vibrate(preset);
    }

    static bool WearsGold(ISLimbsHolder body) => body.GetCurrentEquipedItems()?.Exists(item => item.Object.Name.Contains(GoldenPrefix)) == true;
}
