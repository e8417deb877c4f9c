namespace Mirevale.Progression.Campaign;

/// <summary>A reward to collect.</summary>
public class CampaignNodeInfo_Reward : CampaignNodeInfo;
