namespace Mirevale.Progression.Campaign;

public delegate void CampaignNodeChangedEvent(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next);
