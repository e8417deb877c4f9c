namespace Mirevale.Progression.Daily;

public class DailyRemoteConfig : RemoteConfigBase
{
    public int NotificationHourOfDayMin = 12;   // earliest hour for the reminder, local time
    public int NotificationHourOfDayMax = 18;   // latest hour for the reminder, local time
    public string NotificationIcon = "notification_icon_0";

    public List<DailyDay> Days =
    [
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 300 } },
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 500 } },
    ];
}
