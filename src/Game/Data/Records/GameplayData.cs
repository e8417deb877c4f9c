using Mirevale.Gameplay.PlayModes;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Goals;

namespace Mirevale.Data.Records;

public class GameplayData : SaveData
{
    public List<LevelData> Levels = [];
    public List<OnlineLevelData> OnlineLevels = [];
    public bool IsTutorialCompleted;
    public bool SeenMapEditor;
    public bool ShownMapEditorUnlockScreen;
    public bool MenuClick_Store;
    public bool MenuClick_Achievements;
    public bool MenuClick_Missions;
    public bool MenuClick_Leaderboard;
    public List<Achievement> Achievements = [];
    public List<CampaignData> Campaigns = [];
    public bool ShownCampaignUnlocked;
    public int MinigameMilestoneLevelCompletes;   // levels won since the last minigame
    public int ExplicitMinigameIndex;   // the next minigame to offer; -1 for a random one
    public int MinigamesPlayed;
    public string? SelectedPlayModeId;
    public List<PlayModeData> PlayModes = [];
}
