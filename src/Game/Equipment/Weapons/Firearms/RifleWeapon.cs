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
        Vector2 direction = GetDirection();
        if (!Raycast(new(direction, shotDistance), out Vector2 end, out _))
            end = shootPoint.Position + direction * shotDistance;
        ShowBulletTrail(end);
    }
}
