using Mirevale.Economy.Prices;

namespace Mirevale.Progression.Campaign;

public class CampaignRemoteConfig : RemoteConfigBase
{
    /// <summary>By the campaign's id, as the dates are.</summary>
    public Dictionary<string, Price> CampaignPrices = [];

    public Dictionary<string, DateTime> CampaignUnlockDates = [];

    /// <summary>The reminder comes after so many hours, at such an hour of the day.</summary>
    public int NotificationHourDelayMin = 4;

    public int NotificationHourDelayMax = 8;
    public int NotificationHourOfDayMin = 12;
    public int NotificationHourOfDayMax = 18;
    public int NotificationMaxStarsLeft = 5;

    /// <summary>After so many days without play the player is reminded of the game.</summary>
    public int NotificationInactiveDays = 2;
}
