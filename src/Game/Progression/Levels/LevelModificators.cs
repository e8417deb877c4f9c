namespace Mirevale.Progression.Levels;

public class LevelModificators
{
    public float enemyStickmanHealthMod = 1;
    public float PlayerMaxHealthMultiplier = 1;

    /// <summary>In game seconds: an enemy that lies, jerks or is held for so long is beaten. Without it, only whoever is dead.</summary>
    public float? EnemyKnockoutTime;

    /// <summary>How fast time runs while the player has drawn his weapon; usually he has to aim in flight.</summary>
    public float AimingPace = 0.05f;

    /// <summary>Shows it whatever the settings say.</summary>
    public bool NeedsStiffnessController;
}
