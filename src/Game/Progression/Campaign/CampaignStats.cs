using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign;

/// <summary>How far a run has come.</summary>
public class CampaignStats
{
    public int LevelsCompleted;
    public int TotalLevels;
    public CurrencyContainer Resources;
}
