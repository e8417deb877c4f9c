using Mirevale.Progression.Campaign;

namespace Mirevale.Menus.Campaign;

public class CampaignCompleteScreenData : IContainerData
{
    public CampaignStats Stats;
    public CampaignInfo Info;
}
