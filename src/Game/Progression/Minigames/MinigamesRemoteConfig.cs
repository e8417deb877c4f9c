namespace Mirevale.Progression.Minigames;

public class MinigamesRemoteConfig : RemoteConfigBase
{
    public int LevelCompletionsGoal = 2;   // wins between minigames
    public int MinigamesToEnableSkip = 1;   // minigames the player has to play before they can skip any
}
