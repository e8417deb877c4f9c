namespace Mirevale.Progression.Levels;

public enum LevelType
{
    none = 0,
    tutorial = 1,
    parkour = 2,
    killer = 3,
    CustomMap = 9,
    CampaignLevel = 10,
    CampaignReward = 11,
    Dev = 12,
    Minigame = 13,
}
