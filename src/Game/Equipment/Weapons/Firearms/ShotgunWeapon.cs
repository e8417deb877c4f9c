namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Many pellets a shot.</summary>
public class ShotgunWeapon : PiercingWeapon
{
    /// <summary>Of all pellets together.</summary>
    public float totalDamage = 10;
    public int bulletsSplitCount = 4;

    public ShotgunWeapon() => damageReductionPercent = 0.5f;

    protected override float BulletDamage => totalDamage / bulletsSplitCount * ForceLeft;

    protected override void OnShot()
    {
        base.OnShot();
        for (int i = 0; i < bulletsSplitCount; i++)
            FireBullet();
    }
}
