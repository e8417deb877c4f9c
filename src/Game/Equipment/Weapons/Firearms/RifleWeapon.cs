namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>One bullet a shot, which ends in the first thing in its way.</summary>
public class RifleWeapon : BulletWeapon
{
    protected override void OnShot()
    {
        base.OnShot();
        Raycast(GetDirection(), out Vector2 end);
        ShowBulletTrail(end);
    }
}
