using Mirevale.Progression.Goals;

namespace Mirevale.Data.Records;

public class MissionsData : SaveData
{
    public List<Mission> Missions = [];
    public DateTime LastGeneratedTime;
    public bool CanRegenerate;
    public bool HasClaimedSpecialReward;   // the reward for completing all missions
    public Reward? SpecialReward;
}
