namespace Mirevale.Progression.Daily;

public class DailyRemoteConfig : RemoteConfigBase
{
    /// <summary>The reminder comes between these hours of the day.</summary>
    public int NotificationHourOfDayMin = 12;

    public int NotificationHourOfDayMax = 18;
    public string NotificationIcon = "notification_icon_0";

    public List<DailyDay> Days =
    [
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 300 } },
        new() { Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 500 } },
    ];
}
