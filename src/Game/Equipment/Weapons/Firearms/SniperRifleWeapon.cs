namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires a single bullet that can pass through several figures.</summary>
public class SniperRifleWeapon : PiercingWeapon
{
    protected override void OnShot()
    {
        base.OnShot();
        FireBullet();
    }
}
