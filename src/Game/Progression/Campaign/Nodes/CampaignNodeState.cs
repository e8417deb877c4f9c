namespace Mirevale.Progression.Campaign.Nodes;

public enum CampaignNodeState
{
    None = 0,
    CanChoose = 1,
    Current = 2,
    Completed = 3,
}
