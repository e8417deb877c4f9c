namespace Mirevale.Progression.Levels;

public class LevelModificators
{
    public float enemyStickmanHealthMod = 1;
    public float PlayerMaxHealthMultiplier = 1;

    /// <summary>Shows it whatever the settings say.</summary>
    public bool NeedsStiffnessController;
}
