namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires a single bullet that stops at the first thing it hits.</summary>
public class RifleWeapon : BulletWeapon
{
    protected override void OnShot()
    {
        base.OnShot();
        Raycast(GetDirection(), out Vector2 end);
        ShowBulletTrail(end);
    }
}
