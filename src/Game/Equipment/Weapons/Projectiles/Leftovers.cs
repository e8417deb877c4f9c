namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>What weapons leave behind: arrows that stick, and what lies burnt out. It stays until there is too much of it.</summary>
static class Leftovers
{
    const int Most = 40;

    /// <summary>Oldest first.</summary>
    static readonly List<PoolObject> Lying = [];

    /// <summary>It calls <see cref="Remove"/> when it is returned.</summary>
    public static void Add(PoolObject left)
    {
        Lying.RemoveAll(static each => !each.Exists());
        Lying.Add(left);
        if (Lying.Count > Most)
            Lying[0].Push();
    }

    public static void Remove(PoolObject left) => Lying.Remove(left);

    /// <summary>Whether something can still stick in it: it hasn't burst, and no door has opened.</summary>
    public static bool IsThere(Collider struck) => struck.Exists() && struck is { Enabled: true, Object.ActiveInScene: true };

    [AtStart]
    static void Forget() => Lying.Clear();
}
