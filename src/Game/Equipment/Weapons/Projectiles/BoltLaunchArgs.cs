namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A bolt's path, and the limbs in it.</summary>
public class BoltLaunchArgs
{
    public Vector2 StartPos, EndPos;
    public float Speed;   // m/s

    /// <summary>Whether the bolt gets stuck at the end of its path instead of flying on.</summary>
    public bool HitGround;
    public readonly List<LimbToHook> LimbsToHook = [];   // nearest first, one per figure
}
