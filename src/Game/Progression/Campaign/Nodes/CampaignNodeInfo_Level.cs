namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A campaign step with a level to win.</summary>
public class CampaignNodeInfo_Level : CampaignNodeInfo;
