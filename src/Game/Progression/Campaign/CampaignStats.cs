using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign;

public class CampaignStats
{
    public int LevelsCompleted;
    public int TotalLevels;
    public CurrencyContainer Resources;
}
