namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A reward to collect.</summary>
public class CampaignNodeInfo_Reward : CampaignNodeInfo;
