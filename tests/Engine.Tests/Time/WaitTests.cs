using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class WaitTests : IDisposable
{
    readonly List<string> _log = [], _errors = [];

    class Actor : Component;

    /// <summary>Called in each test's body: between constructor and test, xunit puts a context of its own on the thread, and tasks would go on elsewhere.</summary>
    void Begin()
    {
        Loop.Begin();
        EngineLog.Sink = (level, text) =>
        {
            if (level == LogLevel.Error)
                _errors.Add(text.Split('\n')[0]);
        };
    }

    public void Dispose() => EngineLog.Sink = EngineLog.ToConsole;

    [Fact]
    public void All_waits_go_on_in_the_order_in_which_they_began()
    {
        Begin();
        var actor = new Actor();
        SceneObject thing = Scenes.Active.Add(new("thing") { actor });
        async Task Flow(string name)
        {
            await After.Seconds(0.1);
            _log.Add(name);
        }
        IEnumerator<After> Steps(string name)
        {
            yield return After.Seconds(0.1);
            _log.Add(name);
        }
        Flow("task 1").Forget();
        actor.Run(Steps("routine 2"));
        thing.TweenPosition(Vector2.One, 0.1f).Then(() => _log.Add("tween 3"));
        Flow("task 4").Forget();
        thing.Destroy(after: 0.1f);
        actor.Run(Steps("routine 6, never"));
        Loop.Frame(20);
        Assert.Equal(["task 1", "routine 2", "tween 3", "task 4"], _log);
    }

    [Fact]
    public void Dropped_tasks_never_go_on_but_who_drops_them_does()
    {
        Begin();
        async Task Flow(string name)
        {
            await After.Frame;
            _log.Add(name);
        }
        async Task Reset()
        {
            await After.Frame;
            Tasks.CancelWaits();
            Flow("new").Forget();
            await After.Frame;
            _log.Add("reset");
        }
        Flow("before").Forget();
        Reset().Forget();
        Flow("dropped").Forget();
        Loop.Frame(3);
        Assert.Equal(["before", "new", "reset"], _log);
    }

    [Fact]
    public void A_wait_ends_in_the_first_frame_in_which_its_time_has_passed()
    {
        Begin();
        async Task Count(int frames, Func<double, After> wait)
        {
            long start = Clock.Frame;
            await wait(frames / 60.0);
            if (Clock.Frame - start != Math.Max(1, frames))
                _log.Add($"{frames} frames took {Clock.Frame - start}");
        }
        Loop.Frame(200_000);   // an hour of play, so that sums have had time to drift
        for (int n = -1; n <= 600; n++)
        {
            Count(n, After.Seconds).Forget();
            Count(n, After.RealSeconds).Forget();
        }
        Loop.Frame(700);
        Assert.Empty(_log);
    }

    [Fact]
    public void Who_still_wants_to_show_something_when_the_program_has_ended_reports_no_failure()
    {
        Begin();
        SceneObject page = Scenes.Active.Add(new("page"));
        async Task Save()
        {
            await Worker.Run(static () => { });
            _log.Add("saved");
            page.Add(new SceneObject("notice"));
        }
        Save().Forget();
        Loop.End();
        Assert.Equal(["saved"], _log.Concat(_errors));
    }

    [Fact]
    public void No_failure_is_lost()
    {
        Begin();
        var actor = new Actor();
        Scenes.Active.Add(new("thing") { actor });
        IEnumerator<After> BadSteps()
        {
            yield return After.Frame;
            throw new("routine");
        }
        IEnumerator<After> BadCondition()
        {
            try
            {
                yield return After.True(() => throw new("its condition"));
            }
            finally
            {
                _log.Add("finally");
            }
        }
        async Task Bad(string name)
        {
            await After.Frame;
            throw new(name);
        }
        async Task Caught()
        {
            try
            {
                await Bad("caught");
            }
            catch (Exception e)
            {
                _log.Add(e.Message);
            }
        }
        async Task Condition()
        {
            try
            {
                await After.True(() => throw new("condition"));
            }
            catch (Exception e)
            {
                _log.Add(e.Message);
            }
        }
        async void Void()
        {
            await After.Frame;
            throw new("async void");
        }
        async Task FromWorker()
        {
            try
            {
                await Worker.Run(new Action(() => throw new("worker")));
            }
            catch (Exception e)
            {
                _log.Add($"{e.Message} on main: {MainThread.IsCurrent}");
            }
        }
        async Task Tweened() => _log.Add($"tween: {await Tween.Value(this, 0, 1, 1, v =>
        {
            if (v > 0.1f)
                throw new("tween");
        })}");
        async Task Elsewhere()
        {
            try
            {
                await After.Frame;
            }
            catch (InvalidOperationException)
            {
                _log.Add("waits belong to main");
            }
            await After.MainThread;
            _log.Add($"back on main: {MainThread.IsCurrent}");
        }
        actor.Run(BadSteps());
        actor.Run(BadCondition());
        Bad("forgotten").Forget();
        Caught().Forget();
        Condition().Forget();
        Void();
        FromWorker().Forget();
        Tweened().Forget();
        var other = new Thread(() => Elsewhere().Forget());
        other.Start();
        other.Join();
        NobodyAwaits();
        Loop.Frame(8);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Assert.Equal(["back on main: True", "caught", "condition", "finally", "tween: False", "waits belong to main", "worker on main: True"], _log.Order());
        Assert.Equal(["Task that nobody awaited: System.Exception: nobody awaits", "Task: System.Exception: async void", "Task: System.Exception: forgotten",
            "thing:Actor: System.Exception: its condition", "thing:Actor: System.Exception: routine", "Tween: System.Exception: tween"], _errors.Order());

        [MethodImpl(MethodImplOptions.NoInlining)]
        void NobodyAwaits() => _ = Bad("nobody awaits");
    }

    [Fact]
    public void Whoever_awaits_something_that_ends_early_goes_on()
    {
        Begin();
        SceneObject stopped = Scenes.Active.Add(new("a")), gone = Scenes.Active.Add(new("b")), done = Scenes.Active.Add(new("c"));
        var actor = new Actor();
        SceneObject off = Scenes.Active.Add(new("d") { actor });
        IEnumerator<After> Forever()
        {
            try
            {
                while (true)
                    yield return After.Frame;
            }
            finally
            {
                _log.Add("finally");
            }
        }
        IEnumerator<After> Never()
        {
            _log.Add("never");
            yield break;
        }
        Routine routine = actor.Run(Forever());
        async Task Watch(SceneObject o) => _log.Add($"{o.Name} {await o.TweenPosition(Vector2.One, 0.5f)}");
        async Task WatchRoutine()
        {
            await After.Routine(routine);
            _log.Add("routine over");
        }
        foreach (SceneObject o in new[] { stopped, gone, done })
            Watch(o).Forget();
        WatchRoutine().Forget();
        Loop.Frame(5);
        Tween.Stop(stopped);
        gone.Destroy();
        off.Active = false;
        Assert.True(actor.Run(Never()).IsOver);
        off.Active = true;
        Loop.Frame(40);
        Assert.Equal(["a False", "finally", "b False", "routine over", "c True"], _log);
        Assert.Empty(_errors);
    }

    /// <summary>The number of a thread's turn is the game's matter: results come back in the order in which the jobs began.</summary>
    [Fact]
    public void The_manual_clock_waits_for_other_threads()
    {
        Begin();
        var gate = new ManualResetEventSlim();
        async Task Flow(string name, Action work)
        {
            await Worker.Run(work);
            _log.Add($"{name} in frame {Clock.Frame}");
        }
        Flow("slow", gate.Wait).Forget();
        Flow("fast", gate.Set).Forget();
        Loop.Frame(1);
        Assert.Equal(["slow in frame 1", "fast in frame 1"], _log);
    }
}
