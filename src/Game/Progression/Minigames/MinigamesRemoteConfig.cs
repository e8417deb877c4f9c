namespace Mirevale.Progression.Minigames;

public class MinigamesRemoteConfig : RemoteConfigBase
{
    /// <summary>Levels to complete for the next minigame.</summary>
    public int LevelCompletionsGoal = 2;

    /// <summary>Minigames to play before one may be skipped.</summary>
    public int MinigamesToEnableSkip = 1;
}
