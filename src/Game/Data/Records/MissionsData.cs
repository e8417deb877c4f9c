using Mirevale.Progression.Goals;

namespace Mirevale.Data.Records;

public class MissionsData : SaveData
{
    public List<Mission> Missions = [];
    public DateTime LastGeneratedTime;
    public bool CanRegenerate;

    /// <summary>The one for finishing all of them.</summary>
    public bool HasClaimedSpecialReward;

    public Reward? SpecialReward;
}
