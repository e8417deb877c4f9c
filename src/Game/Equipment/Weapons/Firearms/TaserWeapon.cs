using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Whom it hits goes stiff and twitches. The player sees to that with time as it is: one hit, and he puts it away.</summary>
public class TaserWeapon : SWeapon
{
    /// <summary>Left where it hits somebody.</summary>
    public Template lightningTemplate;
    public float damage = 10;

    /// <summary>In game seconds.</summary>
    public float stunDuration = 2.5f;

    protected override void OnShot()
    {
        base.OnShot();
        if (Raycast(shootPoint.Right, out _) && !CheatsController.Current.SuperWeapons)
            PutAway();
    }

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        SceneObject lightning = lightningTemplate.Create();
        lightning.Position = hit.Point;
        lightning.Destroy(after: stunDuration);
        return new ElectricityDamageArgs { damage = damage, stunTime = stunDuration, particleGO = lightning };
    }

    /// <summary>It never strays.</summary>
    protected override void DrawShotTrajectory()
    {
    }
}
