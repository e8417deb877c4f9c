using Mirevale.Economy;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Daily;

/// <summary>Gives the player one reward per day (UTC), in calendar order. Missing a day doesn't reset anything.</summary>
public class DailyManager : Component
{
    public static DailyManager inst;

    /// <summary>Whether the player can still claim today's reward.</summary>
    public bool HasUnclaimedReward => Game.Config<DailyRemoteConfig>().Days.Count > 0 && GameDay.HasBegunSince(ref Game.Data.Other.LastCollectDailyTime);

    /// <summary>Grants the reward for a day. Marks it as claimed first, because granting it may trigger a save.</summary>
    /// <param name="screenPosition">The position on the screen from which the reward flies to its counter.</param>
    public void Claim(DailyRemoteConfig calendar, int day, Vector2 screenPosition)
    {
        Game.Data.Stats.DailyIndex = (day + 1) % calendar.Days.Count;
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;
        EconomyManager.Inst.ClaimReward(calendar.Days[day].Reward, new() { InstantUnlock = true, LootboxOpenNow = true, ScreenPosition = screenPosition });
        Game.SaveProgress().Forget();
        ScheduleNotification(calendar);
    }

    static void ScheduleNotification(DailyRemoteConfig calendar)
    {
        Game.Inst.NotificationManager.Reschedule(new()
        {
            Title = MFormat.Localize("notification.DailyReward.Title"),
            Text = MFormat.Localize("notification.DailyReward"),
            Icon = calendar.NotificationIcon,
            Tag = NotificationTags.DailyReward,
            FireTime = GetDailyNotificaitonTime(calendar),
        });
    }

    /// <summary>Returns a random time tomorrow afternoon (local time), or the time of the next reward if that is later.</summary>
    static DateTime GetDailyNotificaitonTime(DailyRemoteConfig calendar)
    {
        float hour = MRandom.Range((float)calendar.NotificationHourOfDayMin, calendar.NotificationHourOfDayMax);
        DateTime lastClaim = Game.Data.Other.LastCollectDailyTime;
        DateTime afternoon = lastClaim.ToLocalTime().Date.AddDays(1).AddHours(hour).ToUniversalTime(), nextDay = lastClaim.Date.AddDays(1);
        return afternoon > nextDay ? afternoon : nextDay;
    }
}
