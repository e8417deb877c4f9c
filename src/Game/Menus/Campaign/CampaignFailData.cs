using Mirevale.Progression.Campaign;

namespace Mirevale.Menus.Campaign;

public class CampaignFailData : IContainerData
{
    public bool CanRevive;
    public CampaignStats Stats;
}
