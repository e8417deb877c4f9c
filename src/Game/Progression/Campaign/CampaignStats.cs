using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign;

/// <summary>The player's progress in a campaign run.</summary>
public class CampaignStats
{
    public int LevelsCompleted;
    public int TotalLevels;
    public CurrencyContainer Resources;
}
