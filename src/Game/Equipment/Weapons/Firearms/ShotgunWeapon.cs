namespace Mirevale.Equipment.Weapons.Firearms;

public class ShotgunWeapon : PiercingWeapon
{
    public int bulletsSplitCount = 4;   // pellets per shot

    protected override float BulletDamage => base.BulletDamage / bulletsSplitCount;

    protected override void OnShot()
    {
        base.OnShot();
        for (int i = 0; i < bulletsSplitCount; i++)
            FireBullet();
    }
}
