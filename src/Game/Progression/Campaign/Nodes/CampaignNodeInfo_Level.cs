namespace Mirevale.Progression.Campaign.Nodes;

public class CampaignNodeInfo_Level : CampaignNodeInfo;
