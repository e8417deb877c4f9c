namespace Mirevale.Progression.Campaign;

public partial class CampaignManager
{
    [ConsoleAction(0)]
    public static void CampaignUnlockAllButOne() => CampaignUnlock(CampaignUnlockStrategy.AllButLast);

    [ConsoleAction(0)]
    public static void CampaignUnlockFirstChoice() => CampaignUnlock(CampaignUnlockStrategy.FirstChoice);

    [ConsoleAction(0)]
    public static void TestCampaignNotification()
    {
        var type = (CampaignNotificationType)GameRandom.Shared.Next(1, Enum.GetValues<CampaignNotificationType>().Length);
        Game.Inst.NotificationManager.Schedule(new()
        {
            Title = MFormat.Localize($"notification.Campaign.Jungle.{type}.Title"),
            Text = MFormat.Localize($"notification.Campaign.Jungle.{type}"),
            FireTime = Now.AddSeconds(20),
            Icon = "notification_icon_campaign_jungle",
            Tag = $"{type}",
        });
    }

    static void CampaignUnlock(CampaignUnlockStrategy strategy)
    {
        foreach (CampaignInfo campaign in Campaigns)
        {
            CampaignData data = inst.GetCampaignData(campaign.Id);
            if (data.CurrentRun == null)
                StartRun(campaign, data);
            PreunlockCampaign(strategy, campaign, data);
        }
    }
}
