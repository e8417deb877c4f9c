namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>What weapons leave behind: arrows that stick, and what lies burnt out. It stays until there is too much of it.</summary>
static class SpentProjectiles
{
    const int MaxCount = 40;

    /// <summary>Oldest first.</summary>
    static readonly List<PoolObject> Projectiles = [];

    /// <summary>It calls <see cref="Remove"/> when it is returned.</summary>
    public static void Add(PoolObject projectile)
    {
        Projectiles.RemoveAll(static each => !each.Exists());
        Projectiles.Add(projectile);
        if (Projectiles.Count > MaxCount)
            Projectiles[0].Push();
    }

    public static void Remove(PoolObject projectile) => Projectiles.Remove(projectile);

    /// <summary>Whether something can still stick in it: it hasn't burst, and no door has opened.</summary>
    public static bool CanHoldProjectile(Collider collider) => collider.Exists() && collider is { Enabled: true, Object.ActiveInScene: true };

    [AtStart]
    static void Clear() => Projectiles.Clear();
}
