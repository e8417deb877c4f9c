using Mirevale.Services.Notifications;

namespace Mirevale.Tests.Services.Notifications;

public class NotificationTests
{
    [Fact]
    public void Notifications_can_be_cancelled_after_a_restart()
    {
        using var player = new TemporaryDataFolder();
        using var log = new EngineLogRecorder();
        NotificationManager_Dummy first = Start();
        foreach (string tag in new[] { NotificationTags.Lootbox, NotificationTags.DailyReward, NotificationTags.Lootbox })
            first.Schedule(new() { Tag = tag, Title = tag });
        string[] ids = [.. log.Infos.Select(line => line.Split("Fake id: ")[1][..32])];

        Loop.Begin();
        NotificationManager_Dummy second = Start();
        log.Infos.Clear();
        second.CancelWithTag(NotificationTags.Lootbox);
        second.CancelWithTag(NotificationTags.Lootbox);
        second.CancelWithTag("never used");

        Assert.Equal([$"[NotificationManager_Dummy] Cancel with id: {ids[0]}", $"[NotificationManager_Dummy] Cancel with id: {ids[2]}"], log.Infos);
    }

    [Fact]
    public void Damaged_data_is_replaced()
    {
        using var player = new TemporaryDataFolder();
        using var log = new EngineLogRecorder();
        Prefs.Set(NotificationManager.PlayerPrefsStoreKey, "{ broken");
        Start().Schedule(new() { Tag = "any" });
        Assert.StartsWith("[NotificationManager_Dummy] Can't parse! Exception: ", Assert.Single(log.Errors));

        Start().CancelWithTag("any");
        Assert.Contains("Cancel with id", log.Infos.Last());
    }

    [Fact]
    public void Times_without_a_time_zone_are_local()
    {
        using var player = new TemporaryDataFolder();
        using var log = new EngineLogRecorder();
        var local = new DateTime(2030, 5, 17, 18, 0, 0);
        Start().Schedule(new() { Tag = "any", FireTime = local });
        Assert.Contains($"\"{local.ToUniversalTime():o}\"", log.Infos.Last());
    }

    /// <summary>Creates the manager in developer mode, because the log only contains warnings otherwise.</summary>
    static NotificationManager_Dummy Start()
    {
        Game.GameConfigId = "dev";
        var manager = new NotificationManager_Dummy();
        manager.Init();
        return manager;
    }
}
