using Mirevale.Economy;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Daily;

/// <summary>Gives one present a day, by UTC, in the order of the calendar. A missed day changes nothing.</summary>
public class DailyManager : Component
{
    public static DailyManager inst;

    /// <summary>Today's isn't taken yet.</summary>
    public bool HasPresent => Game.Config<DailyRemoteConfig>().Days.Count > 0 && GameDay.HasBegunSince(ref Game.Data.Other.LastCollectDailyTime);

    /// <summary>The day counts before it pays, since whoever hears of the pay may save: torn away from the game at any moment, he gets it once.</summary>
    /// <param name="from">On the screen.</param>
    public void Claim(DailyRemoteConfig calendar, int day, Vector2 from)
    {
        Game.Data.Stats.DailyIndex = (day + 1) % calendar.Days.Count;
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;
        EconomyManager.Inst.ClaimReward(calendar.Days[day].Reward, new() { InstantUnlock = true, LootboxOpenNow = true, ScreenPosition = from });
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

    /// <summary>Tomorrow afternoon where the player lives, but not before the next present is there.</summary>
    static DateTime GetDailyNotificaitonTime(DailyRemoteConfig calendar)
    {
        float hour = MRandom.Range((float)calendar.NotificationHourOfDayMin, calendar.NotificationHourOfDayMax);
        DateTime last = Game.Data.Other.LastCollectDailyTime;
        DateTime afternoon = last.ToLocalTime().Date.AddDays(1).AddHours(hour).ToUniversalTime(), next = last.Date.AddDays(1);
        return afternoon > next ? afternoon : next;
    }
}
