using Korvo.Audio;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Glows through whatever it hits. Of an enemy whom it beats nothing is left but ash, and his hat.</summary>
public class RayWeapon : RifleWeapon
{
    const string GlowEffect = "FX/Particles/Glow";

    /// <summary>Where he turns to ash.</summary>
    static readonly string[] AshLimbs = ["head", "spine1", "rleg2"];

    readonly AudioInfoSO _ashSound = LevelParts.WeaponSound("Ash");

    protected override void OnShot()
    {
        base.OnShot();
        if (LastHit is { } hit && hit.Collider.Exists() && hit.Collider.GetInParents<SEnemy>() is { controller.condition: SCondition.dead } beaten)
            TurnToAsh(beaten);
    }

    protected override BulletImpact? GetImpact(in RayHit hit) => new(GlowEffect, null, Geometry.AngleOf(hit.Normal));

    void TurnToAsh(SEnemy enemy)
    {
        foreach (string limb in AshLimbs)
            FX.Particle("Ash", enemy.controller.GetLimb(limb).GetTransform().Position, 0);
        AudioManager.Instance.PlayAt(_ashSound, enemy.controller.GetCurrentRootT().Position);
        enemy.Remove();
    }
}
