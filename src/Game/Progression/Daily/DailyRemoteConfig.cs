namespace Mirevale.Progression.Daily;

public class DailyRemoteConfig : RemoteConfigBase
{
    public int NotificationHourOfDayMin = 12;   // the reminder appears between these hours (local time)
    public int NotificationHourOfDayMax = 18;
    public string NotificationIcon = "notification_icon_0";

    public List<DailyDay> Days =
    [
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 300 } },
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 500 } },
    ];
}
