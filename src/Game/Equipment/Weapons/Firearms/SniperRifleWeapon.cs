namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires a single bullet that can hit several figures in a row.</summary>
public class SniperRifleWeapon : PiercingWeapon
{
    protected override void OnShot()
    {
        base.OnShot();
        FireBullet();
    }
}
