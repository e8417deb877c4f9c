namespace Mirevale.LevelObjects;

/// <summary>The flag of a stage, which shows whether the player comes back here.</summary>
[NotBuilt]
public class StageFlag : Component
{
    public StageFlagState state;

    public void SetFlagState(StageFlagState next) => state = next;
}
