using Korvo.Audio;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Fires rays that leave a glow where they hit. Enemies they kill turn to ash, and only their hats remain.</summary>
public class RayWeapon : RifleWeapon
{
    const string GlowEffect = "FX/Particles/Glow";
    static readonly string[] AshLimbs = ["head", "spine1", "rleg2"];   // where ash appears

    readonly AudioInfoSO _ashSound = LevelParts.GetWeaponSound("Ash");

    protected override void OnShot()
    {
        base.OnShot();
        if (LastHit is { } hit && hit.Collider.Exists() && hit.Collider.GetInParents<SEnemy>() is { controller.condition: SCondition.dead } killed)
            TurnToAsh(killed);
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
