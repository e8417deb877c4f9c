using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Stuns figures, which go stiff and twitch. After a hit, puts the weapon away so the player can watch at normal speed.</summary>
public class TaserWeapon : SWeapon
{
    const float SparkTime = 0.4f;   // seconds (real time)

    public Template lightningTemplate;   // created wherever the taser hits something
    public float damage = 10;
    public float stunDuration = 2.5f;   // seconds

    protected override void OnShot()
    {
        base.OnShot();
        if (!Raycast(shootPoint.Right, out Vector2 end))
            ShowSpark(end);
        else if (!CheatsController.Current.SuperWeapons)
            PutAway();
    }

    /// <summary>Shows a spark where the range ends, so the player can tell that the target is too far away.</summary>
    void ShowSpark(Vector2 end)
    {
        SceneObject spark = lightningTemplate.Create();
        spark.Position = end;
        TimedTaskManager.instance.RunActionNonDeltaTime(() => spark.Destroy(), SparkTime);   // must run even if the weapon has been put away by then
    }

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        SceneObject lightning = lightningTemplate.Create();
        lightning.Position = hit.Point;
        lightning.Destroy(delay: stunDuration);
        return new ElectricityDamageArgs { damage = damage, stunTime = stunDuration, particleGO = lightning };
    }

    /// <summary>Shows no aiming aids, because the taser has no spread.</summary>
    protected override void DrawShotTrajectory()
    {
    }
}
