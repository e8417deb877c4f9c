namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>One bullet a shot, which ends in the first thing in its way.</summary>
public class RifleWeapon : BulletWeapon
{
    public float damage = 10;

    public RifleWeapon() => damageReductionPercent = 0.5f;

    protected override float BulletDamage => damage;

    protected override void OnShot()
    {
        base.OnShot();
        Raycast(GetDirection(), out Vector2 end);
        ShowBulletTrail(end);
    }
}
