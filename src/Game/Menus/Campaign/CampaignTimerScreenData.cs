namespace Mirevale.Menus.Campaign;

public class CampaignTimerScreenData : IContainerData
{
    public string CampaignId;
}
