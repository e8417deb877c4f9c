namespace Engine.Tests;

public class ClockTests
{
    readonly List<string> _log = [];

    class StepListener(Action step) : Component { protected override void OnFixedStep() => step(); }

    [Fact]
    public void Slow_motion_continues_after_a_pause()
    {
        Loop.Begin();
        SceneObject menu = Scenes.Active.Add(new("menu"));
        Clock.BaseScale = 0.9f;
        Clock.SlowMotionScale = 0.5f;
        Clock.Pause(menu);
        Clock.Pause(this);
        Assert.Equal(0, Clock.Scale);
        Clock.SlowMotionScale = 0.25f;   // slow motion can change during a pause
        Clock.Resume(this);
        Assert.True(Clock.IsPaused);
        menu.Destroy();
        Assert.Equal(0.25f, Clock.Scale);
        Clock.SlowMotionScale = 0;
        Assert.Equal(0.005f, Clock.Scale);
        Clock.SlowMotionScale = null;
        Assert.Equal(0.9f, Clock.Scale);
    }

    [Fact]
    public void Game_time_stops_during_a_pause()
    {
        Loop.Begin();
        async Task LogAfter(string name, After wait)
        {
            await wait;
            _log.Add($"{name} at {Clock.RealNow:0.00}");
        }
        Clock.SlowMotionScale = 0.5f;
        LogAfter("game 1 s", After.Seconds(1)).Forget();
        LogAfter("real 1 s", After.RealSeconds(1)).Forget();
        LogAfter("10 steps", After.Steps(10)).Forget();
        Loop.Frame(30);
        Clock.Pause(this);
        Loop.Frame(60);
        Clock.Resume(this);
        Loop.Frame(200);
        Assert.Equal(["10 steps at 0.40", "real 1 s at 1.00", "game 1 s at 3.00"], _log);
    }

    /// <summary>Simulates a single frame. The tween goes from 0 to 1 in one second (real time).</summary>
    [Theory]
    [InlineData(10, 1, 0.1, 5, 0.1)]
    [InlineData(0.05, 1, 0.05, 2, 0.05)]
    [InlineData(0.1, 10, 0.2, 10, 0.1)]
    [InlineData(4, 0.005, 0.0005, 0, 0.1)]
    public void After_a_long_frame_the_game_falls_behind_instead_of_jumping(double realSeconds, float speed, double gameSeconds, int steps, float tweenValue)
    {
        Loop.Begin();
        int stepCount = 0;
        float value = 0;
        Scenes.Active.Add(new("thing") { new StepListener(() => stepCount++) });
        Tween.Value(this, 0, 1, 1, v => value = v).With(Ease.Linear).InRealTime();
        Clock.SlowMotionScale = speed;
        Loop.Frame(realSeconds);
        Assert.Equal(gameSeconds, Clock.Now, 6);
        Assert.Equal(Math.Min(realSeconds, 1), Clock.RealNow, 6);   // a countdown must not run out while the computer sleeps
        Assert.Equal(realSeconds, Clock.Uptime, 6);
        Assert.Equal(steps, stepCount);
        Loop.Frame(0.0);
        Assert.Equal(tweenValue, value, 4);
    }

    [Fact]
    public void During_a_step_the_clock_shows_the_time_of_that_step()
    {
        Loop.Begin();
        Clock.SlowMotionScale = 0.5f;
        async Task AfterStep()
        {
            double now = Clock.PhysicsNow;
            await After.Step;
            Assert.Equal(now, Clock.PhysicsNow);
            _log.Add("same step");
        }
        Scenes.Active.Add(new("thing") { new StepListener(() =>
        {
            _log.Add($"{Clock.Now:0.00} {Clock.Delta:0.00} {Clock.RealNow:0.00} {Clock.RealDelta:0.00}");
            if (Clock.PhysicsNow > 0.03)
                AfterStep().Forget();
        }) });
        Loop.Frame(0.1);
        Assert.Equal(["0.02 0.02 0.04 0.04", "0.04 0.02 0.08 0.04", "same step"], _log);
        Assert.Equal(0.05, Clock.Now, 6);
    }

    [Theory, InlineData(30, 2, 2), InlineData(60, 1, 1), InlineData(240, 0, 1), InlineData(10, 4, 4)]
    public void Fixed_rate_timers_tick_equally_at_every_frame_rate(int frameRate, int min, int max)
    {
        var timer = new FixedRateTimer(60);
        int[] ticks = [.. Enumerable.Range(0, frameRate * 100).Select(_ => timer.Advance((float)(1.0 / frameRate)))];
        Assert.Equal((min, max), (ticks.Min(), ticks.Max()));
        Assert.InRange(ticks.Sum(), max == 4 ? 4000 : 5999, max == 4 ? 4000 : 6001);
    }
}
