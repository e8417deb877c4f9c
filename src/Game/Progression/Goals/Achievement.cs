using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

[JsonObject(MemberSerialization.OptIn)]
public class Achievement
{
    /// <summary>That of the counter it is about.</summary>
    [JsonProperty]
    public string? Id;

    /// <summary>The one that the player is at.</summary>
    [JsonProperty]
    public int Tier;

    /// <summary>Stays true on the last tier only.</summary>
    [JsonProperty]
    public bool HasClaimedReward;

    /// <summary>As last seen, so that it is announced once.</summary>
    [JsonProperty("_wasCompleted")]
    public bool WasCompleted;
}
