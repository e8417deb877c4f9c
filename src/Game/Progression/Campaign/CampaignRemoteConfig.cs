using Mirevale.Economy.Prices;

namespace Mirevale.Progression.Campaign;

public class CampaignRemoteConfig : RemoteConfigBase
{
    public Dictionary<string, Price> CampaignPrices = [];   // keyed by campaign ID
    public Dictionary<string, DateTime> CampaignUnlockDates = [];   // keyed by campaign ID
    public int NotificationHourDelayMin = 4;   // minimum number of hours until the reminder
    public int NotificationHourDelayMax = 8;   // maximum number of hours until the reminder
    public int NotificationHourOfDayMin = 12;   // earliest hour for reminders, local time
    public int NotificationHourOfDayMax = 18;   // latest hour for reminders, local time
    public int NotificationMaxStarsLeft = 5;
    public int NotificationInactiveDays = 2;   // days without playing until the reminder
}
