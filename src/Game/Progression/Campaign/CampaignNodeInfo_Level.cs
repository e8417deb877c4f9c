namespace Mirevale.Progression.Campaign;

/// <summary>A level to win.</summary>
public class CampaignNodeInfo_Level : CampaignNodeInfo;
