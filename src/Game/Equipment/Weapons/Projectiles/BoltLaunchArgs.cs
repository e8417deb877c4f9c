namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>The way of a bolt, and whom it meets.</summary>
public class BoltLaunchArgs
{
    public Vector2 StartPos, EndPos;

    /// <summary>In metres a game second.</summary>
    public float Speed;

    /// <summary>It sticks at the end of its way. Otherwise it flies on.</summary>
    public bool HitGround;

    /// <summary>The nearest first, one of each figure.</summary>
    public readonly List<LimbToHook> LimbsToHook = [];
}
