namespace Mirevale.Progression.Campaign.Nodes;

public class CampaignNodeData
{
    public const string TAG_CLAIMED = "Claimed";   // the player has collected the reward
    public const string TAG_WON = "Won";   // the level has been won, but the map hasn't completed the step yet

    public string? Id;
    public MReactiveProperty<CampaignNodeState> State = new(CampaignNodeState.None);
    public List<string> Tags = [];
}
