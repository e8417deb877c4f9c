namespace Mirevale.Progression.Minigames;

public class MinigamesRemoteConfig : RemoteConfigBase
{
    public int LevelCompletionsGoal = 2;   // wins between minigames
    public int MinigamesToEnableSkip = 1;   // minigames to play before the player can skip one
}
