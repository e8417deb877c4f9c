namespace Mirevale.Progression.Campaign.Nodes;

public delegate void CampaignNodeChangedEvent(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next);
