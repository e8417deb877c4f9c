using Korvo.Stats;
using Mirevale.Economy.Requirements;

namespace Mirevale.Progression.Goals;

/// <summary>A mission that can be drawn.</summary>
public class MissionInfo
{
    /// <summary>What is counted, and how far.</summary>
    public Stat Stat;
    public Reward Reward;

    /// <summary>The path of what must hold before it is drawn: nobody is asked for what he can't reach yet.</summary>
    public string? Requirement;

    public string Id => Stat.Id;

    public bool IsInReach => Requirement == null || Assets.Get<Requirement>(Requirement)?.Check().Success == true;
}
