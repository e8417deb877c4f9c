namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires bullets that pass through figures and objects, but not through the ground.</summary>
public abstract class PiercingWeapon : BulletWeapon
{
    public int penetration;   // number of figures a bullet can hit
    public float penetrationFactor;   // fraction of its damage a bullet loses with each figure it hits
    public LayerSet groundLayer = Layers.CreateSet("ground");

    /// <summary>The full damage for the first figure hit, and less for each figure behind it.</summary>
    protected override float BulletDamage => damage * MathF.Pow(1 - penetrationFactor, Math.Max(0, HitFigureCount - 1));

    public override IEnumerable<string> Validate()
    {
        if (penetration < 1)
            yield return "penetration is 0, so bullets can't hit anyone.";
        foreach (string error in base.Validate())
            yield return error;
    }

    /// <summary>Fires a bullet in a random direction within the spread.</summary>
    protected void FireBullet()
    {
        Vector2 direction = GetDirection();
        RaycastAll(direction, penetration, groundLayer);
        ShowBulletTrail(LastHit?.Point ?? shootPoint.Position + direction * shotDistance);
    }
}
