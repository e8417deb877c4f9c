namespace Mirevale.Progression.Levels;

public class LevelModificators
{
    public float enemyStickmanHealthMod = 1;
    public float PlayerMaxHealthMultiplier = 1;

    /// <summary>How long an enemy has to be helpless to count as defeated, in seconds (game time). If null, the player has to kill it.</summary>
    public float? EnemyKnockoutTime;

    /// <summary>The time scale while the player is aiming. Very slow by default, because they usually aim in mid-air.</summary>
    public float AimingPace = 0.05f;

    /// <summary>Whether to show the stiffness controls even if they are turned off in the settings.</summary>
    public bool NeedsStiffnessController;
}
