namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A campaign step with a reward to collect.</summary>
public class CampaignNodeInfo_Reward : CampaignNodeInfo;
