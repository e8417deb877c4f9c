namespace Mirevale.Menus.Campaign;

public class CampaignScreenData : IContainerData;
