using System.Globalization;

namespace Mirevale.Tests.Core.Timers;

public class DayTests
{
    int _calls;

    void Count() => _calls++;

    /// <summary>The test clock starts at noon.</summary>
    [Theory]
    [InlineData(13, 1)]
    [InlineData(12, 24)]
    [InlineData(11, 23)]
    public void Times_that_have_passed_today_are_scheduled_for_tomorrow(int hour, int hoursLeft)
    {
        Loop.Begin();

        var scheduler = new MScheduler(TimeSpan.FromHours(hour), Count, 60);
        TimeSpan left = scheduler.TimeRemaining;
        Clock.DateOffset -= TimeSpan.FromDays(40);   // the clock is set back
        scheduler.Tick();
        Assert.Equal((TimeSpan.FromHours(hoursLeft), left), (left, scheduler.TimeRemaining));
    }

    [Fact]
    public void Scheduled_calls_are_made_once_and_never_early()
    {
        Loop.Begin();
        var scheduler = new MScheduler(new TimeSpan(12, 3, 0), Count, timeCheckInterval: 60);
        var calls = new List<int>();
        for (int i = 0; i < 8; i++)
        {
            Loop.Frame(30.0);
            scheduler.Tick(30);
            calls.Add(_calls);
        }

        Assert.Equal([0, 0, 0, 0, 0, 1, 1, 1], calls);
    }

    /// <summary>The test clock starts at noon on 3 June 2030, and days begin at 6.</summary>
    [Theory]
    [InlineData("0001-01-01T00:00", true)]
    [InlineData("2030-06-02T13:00", true)]
    [InlineData("2030-06-03T05:59", true)]
    [InlineData("2030-06-03T06:00", false)]
    [InlineData("2030-06-04T07:00", false)]
    [InlineData("2040-01-01T00:00", false)]
    [InlineData("9999-12-31T23:59", false)]
    public void Detects_when_a_new_day_has_begun(string last, bool isNew)
    {
        Loop.Begin();
        DateTime lastTime = DateTime.Parse(last, CultureInfo.InvariantCulture);

        Assert.Equal(isNew, GameDay.HasBegunSince(ref lastTime, startHour: 6));
    }

    [Fact]
    public void A_clock_that_was_wrong_only_delays_daily_events_until_the_day_after_tomorrow()
    {
        Loop.Begin();
        DateTime last = new(2040, 1, 1);
        var days = new List<bool>();
        for (int i = 0; i < 4; i++, Clock.DateOffset += TimeSpan.FromDays(1))
            days.Add(GameDay.HasBegunSince(ref last));

        Assert.Equal([false, false, true, true], days);
    }
}
