using Korvo.Stats;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

[JsonObject(MemberSerialization.OptIn)]
public class Mission
{
    /// <summary>The counter as it stood when the mission was drawn.</summary>
    [JsonProperty]
    public Stat? SnapshotStat;

    [JsonProperty]
    public bool HasClaimedReward;

    /// <summary>As last seen, so that it is announced once.</summary>
    [JsonProperty("_wasCompleted")]
    public bool WasCompleted;
}
