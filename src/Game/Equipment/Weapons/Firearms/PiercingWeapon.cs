namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Its bullets go through figures, and through all that is no ground.</summary>
public abstract class PiercingWeapon : BulletWeapon
{
    /// <summary>So many figures.</summary>
    public int penetration;

    /// <summary>The share of its force that a bullet leaves in each.</summary>
    public float penetrationFactor;
    public LayerSet groundLayer = Layers.Set("ground");

    /// <summary>The first figure gets all of it, the others what those before them have left.</summary>
    protected override float BulletDamage => damage * MathF.Pow(1 - penetrationFactor, Math.Max(0, HitFigureCount - 1));

    public override IEnumerable<string> Validate()
    {
        if (penetration < 1)
            yield return "penetration is 0: its bullets end before they do any harm.";
        foreach (string error in base.Validate())
            yield return error;
    }

    /// <summary>Each strays on its own.</summary>
    protected void FireBullet()
    {
        Vector2 direction = GetDirection();
        RaycastAll(direction, penetration, groundLayer);
        ShowBulletTrail(LastHit?.Point ?? shootPoint.Position + direction * shotDistance);
    }
}
