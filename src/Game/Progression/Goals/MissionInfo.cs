using Korvo.Stats;
using Mirevale.Economy.Requirements;

namespace Mirevale.Progression.Goals;

/// <summary>A mission the player can be given, and its reward.</summary>
public class MissionInfo
{
    public Stat Stat;   // the statistic to count, and the value to reach
    public Reward Reward;

    /// <summary>The asset path of a requirement players must meet to receive this mission. Keeps them from getting missions they can't complete yet.</summary>
    public string? Requirement;

    public string Id => Stat.Id;

    public bool IsReachable => Requirement == null || Assets.Get<Requirement>(Requirement)?.Check().Success == true;
}
