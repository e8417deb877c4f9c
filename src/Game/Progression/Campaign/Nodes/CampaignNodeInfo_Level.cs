namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A level to win.</summary>
public class CampaignNodeInfo_Level : CampaignNodeInfo;
