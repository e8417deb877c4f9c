namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A step of the way in one run.</summary>
public class CampaignNodeData
{
    /// <summary>Marks a reward that was collected.</summary>
    public const string TAG_CLAIMED = "Claimed";

    /// <summary>Marks a level that was won before the map could complete the step.</summary>
    public const string TAG_WON = "Won";

    public string? Id;
    public MReactiveProperty<CampaignNodeState> State = new(CampaignNodeState.None);
    public List<string> Tags = [];
}
