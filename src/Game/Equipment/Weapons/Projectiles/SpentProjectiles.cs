namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Keeps used projectiles in the level, e.g. stuck arrows and burnt-out flares, until there are too many.</summary>
static class SpentProjectiles
{
    const int MaxCount = 40;

    static readonly List<PoolObject> Projectiles = [];   // oldest first

    /// <summary>Adds a projectile, which must call <see cref="Remove"/> when it returns to its pool.</summary>
    public static void Add(PoolObject projectile)
    {
        Projectiles.RemoveAll(static other => !other.Exists());
        Projectiles.Add(projectile);
        if (Projectiles.Count > MaxCount)
            Projectiles[0].Push();
    }

    public static void Remove(PoolObject projectile) => Projectiles.Remove(projectile);

    /// <summary>Returns whether projectiles can stick to the collider. They can't if it has been destroyed or disabled, e.g. by opening a door.</summary>
    public static bool CanHoldProjectile(Collider collider) => collider.Exists() && collider is { Enabled: true, Object.ActiveInScene: true };

    [AtStart]
    static void Clear() => Projectiles.Clear();
}
