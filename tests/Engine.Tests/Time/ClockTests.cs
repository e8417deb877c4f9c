namespace Engine.Tests;

public class ClockTests
{
    readonly List<string> _log = [];

    class Stepper(Action step) : Component { protected override void OnFixedStep() => step(); }

    [Fact]
    public void A_pause_in_slow_motion_resumes_at_the_same_speed()
    {
        Loop.Begin();
        SceneObject menu = Scenes.Active.Add(new("menu"));
        Clock.BaseScale = 0.9f;
        Clock.SlowMotionScale = 0.5f;
        Clock.Pause(menu);
        Clock.Pause(this);
        Assert.Equal(0, Clock.Scale);
        Clock.SlowMotionScale = 0.25f;   // eased on meanwhile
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
    public void Game_time_stands_in_a_pause()
    {
        Loop.Begin();
        async Task Note(string name, After wait)
        {
            await wait;
            _log.Add($"{name} at {Clock.RealNow:0.00}");
        }
        Clock.SlowMotionScale = 0.5f;
        Note("game 1 s", After.Seconds(1)).Forget();
        Note("real 1 s", After.RealSeconds(1)).Forget();
        Note("10 steps", After.Steps(10)).Forget();
        Loop.Frame(30);
        Clock.Pause(this);
        Loop.Frame(60);
        Clock.Resume(this);
        Loop.Frame(200);
        Assert.Equal(["10 steps at 0.40", "real 1 s at 1.00", "game 1 s at 3.00"], _log);
    }

    /// <summary>Real seconds of a frame and speed; then game seconds, steps, and what a tween in real time has moved.</summary>
    [Theory]
    [InlineData(10, 1, 0.1, 5, 0.1)]
    [InlineData(0.05, 1, 0.05, 2, 0.05)]
    [InlineData(0.1, 10, 0.2, 10, 0.1)]
    [InlineData(4, 0.005, 0.0005, 0, 0.1)]
    public void After_a_hitch_the_game_is_late_but_never_jumps(double real, float speed, double game, int steps, float moved)
    {
        Loop.Begin();
        int count = 0;
        float at = 0;
        Scenes.Active.Add(new("thing") { new Stepper(() => count++) });
        Tween.Value(this, 0, 1, 1, v => at = v).With(Ease.Linear).InRealTime();
        Clock.SlowMotionScale = speed;
        Loop.Frame(real);
        Assert.Equal(game, Clock.Now, 6);
        Assert.Equal(real, Clock.RealNow, 6);
        Assert.Equal(steps, count);
        Loop.Frame(0.0);
        Assert.Equal(moved, at, 4);
    }

    [Fact]
    public void In_a_step_the_clock_speaks_of_that_step()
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
        Scenes.Active.Add(new("thing") { new Stepper(() =>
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
    public void A_pacer_gives_the_same_turns_on_every_display(int rate, int least, int most)
    {
        var pacer = new FixedRateTimer(60);
        int[] turns = [.. Enumerable.Range(0, rate * 100).Select(_ => pacer.Advance((float)(1.0 / rate)))];
        Assert.Equal((least, most), (turns.Min(), turns.Max()));
        Assert.InRange(turns.Sum(), most == 4 ? 4000 : 5999, most == 4 ? 4000 : 6001);
    }
}
