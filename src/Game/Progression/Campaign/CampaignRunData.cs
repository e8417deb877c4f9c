using System.Runtime.Serialization;
using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign;

/// <summary>One try to win a campaign.</summary>
public class CampaignRunData
{
    /// <summary>In the order in which they were first touched.</summary>
    public List<CampaignNodeData> Nodes = [];

    /// <summary>Up to 3 hearts, and what was collected on the way.</summary>
    public CurrencyContainer ResourcesContainer = new();

    public int Revives = 9999;
    public int PlayPoints;

    /// <summary>When they are filled up again; local time.</summary>
    public DateTime PlayPointsResetTime;

    /// <summary>Towards filling them up earlier.</summary>
    public int AdsWatchedToGetPlayPoints;

    public CampaignRunData() => LimitHearts(default);

    [OnDeserialized]
    void LimitHearts(StreamingContext context) => ResourcesContainer.Limits[CurrencyType.Heart] = (0, 3);
}
