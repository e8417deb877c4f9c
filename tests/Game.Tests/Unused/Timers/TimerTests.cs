using Mirevale.Unused.Timers;

namespace Mirevale.Tests.Unused.Timers;

public class TimerTests
{
    int _calls;

    void Count() => _calls++;

    [Theory]
    [InlineData(false, "0.4 0.8 1.2! 1.6!")]
    [InlineData(true, "0.4 0.8 0.0! 0.4")]
    public void Timers_only_restart_if_requested(bool selfReset, string expected)
    {
        var timer = new MTimer(1, selfReset);
        var seen = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            timer.Tick(0.4f, out bool hasRunOut);
            seen.Add($"{timer.GetTime():0.0}{(hasRunOut ? "!" : "")}");
        }

        Assert.Equal(expected, string.Join(' ', seen));
        Assert.Equal(selfReset ? 0.4f : 1, timer.GetProgress());
        Assert.Equal(0, new MTimer(0, selfReset).GetProgress());
    }

    [Fact]
    public void Simple_timers_call_back_once_per_start()
    {
        Loop.Begin();
        var timer = new SimpleTimer(5, useUnscaledTime: true);
        timer.Subscribe(Count);
        timer.Subscribe(timer.Start);
        void Advance(int seconds)
        {
            for (int i = 0; i < seconds; i++)
                Loop.Frame(1.0);
            timer.Poll();
            timer.Poll();
        }

        Advance(4);
        Assert.Equal((0, 1f, false), (_calls, timer.TimeRemaining, timer.IsFinished));
        Advance(2);
        Assert.Equal((1, 5f), (_calls, timer.TimeRemaining));
        Advance(5);
        Assert.Equal(2, _calls);
        timer.Stop();
        Advance(5);
        Assert.Equal((2, 0f), (_calls, timer.TimeRemaining));
    }

    [Fact]
    public void Named_functions_run_until_they_are_stopped()
    {
        Loop.Begin();
        var seen = new List<string>();
        void Record(string name) => seen.Add(name);
        FuncTimer Timer(string name) => MFunc.StartTimer(name, 1, isUnscaledTime: true, () => Record(name)).SetOnStop(() => Record($"{name} stopped"));
        string Advance(int frames)
        {
            seen.Clear();
            for (int i = 0; i < frames; i++)
                Loop.Frame(0.4);
            return string.Join(' ', seen);
        }
        Timer("a").SetDestroyFunc(() => true, checkDestroyOnlyOnTimerTick: true);
        FuncTimer old = Timer("b");
        Timer("b");
        MFunc.StopTimer("b");
        Assert.Equal(["b stopped"], seen);

        Assert.Equal("a a stopped b", Advance(4));   // b misses a turn because the timer before it is removed
        MFunc.StopTimer(old);
        Timer("d");
        Timer("d");
        MFunc.StopAllTimers("d");
        Assert.Equal("", Advance(3));
    }

    [Fact]
    public void Functions_are_called_in_their_part_of_the_frame()
    {
        Loop.Begin();
        var seen = new List<string>();
        foreach (FuncUpdateType type in Enum.GetValues<FuncUpdateType>().Reverse())
            MFunc.StartTick("tick", type, () => seen.Add($"{type}"));

        Loop.Frame(Clock.Step);
        Assert.Equal("FIXED_UPDATE PRE_UPDATE UPDATE LATE_UPDATE", string.Join(' ', seen));
        MFunc.StopTick("tick");   // only stops the newest one
        Loop.Frame(Clock.Step);
        Assert.Equal("FIXED_UPDATE UPDATE LATE_UPDATE", string.Join(' ', seen.Skip(4)));
    }
}
