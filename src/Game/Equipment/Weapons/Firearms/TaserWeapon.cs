using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Whom it hits goes stiff and twitches. The player sees to that with time as it is: one hit, and he puts it away.</summary>
public class TaserWeapon : SWeapon
{
    /// <summary>In real seconds, at the end of its reach.</summary>
    const float SparkTime = 0.4f;

    /// <summary>Left where it hits somebody.</summary>
    public Template lightningTemplate;
    public float damage = 10;

    /// <summary>In game seconds.</summary>
    public float stunDuration = 2.5f;

    protected override void OnShot()
    {
        base.OnShot();
        if (!Raycast(shootPoint.Right, out Vector2 end))
            ShowSpark(end);
        else if (!CheatsController.Current.SuperWeapons)
            PutAway();
    }

    /// <summary>Whoever is too far away sees it.</summary>
    void ShowSpark(Vector2 end)
    {
        SceneObject spark = lightningTemplate.Create();
        spark.Position = end;
        TimedTaskManager.instance.RunActionNonDeltaTime(() => spark.Destroy(), SparkTime);   // he may have put it away by then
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
