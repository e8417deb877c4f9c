namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>One bullet, for all who stand in a row.</summary>
public class SniperRifleWeapon : PiercingWeapon
{
    protected override void OnShot()
    {
        base.OnShot();
        FireBullet();
    }
}
