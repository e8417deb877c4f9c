namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Keeps used projectiles in the level, such as stuck arrows and burnt-out flares, until there are too many.</summary>
static class SpentProjectiles
{
    const int MaxCount = 40;

    static readonly List<PoolObject> Projectiles = [];   // oldest first

    /// <summary>Adds a projectile. It must call <see cref="Remove"/> when it returns to its pool.</summary>
    public static void Add(PoolObject projectile)
    {
        Projectiles.RemoveAll(static other => !other.Exists());
        Projectiles.Add(projectile);
        if (Projectiles.Count > MaxCount)
            Projectiles[0].Push();
    }

    public static void Remove(PoolObject projectile) => Projectiles.Remove(projectile);

    /// <summary>Returns whether projectiles can still stick to the collider: it hasn't been destroyed or, like an open door, disabled.</summary>
    public static bool CanHoldProjectile(Collider collider) => collider.Exists() && collider is { Enabled: true, Object.ActiveInScene: true };

    [AtStart]
    static void Clear() => Projectiles.Clear();
}
