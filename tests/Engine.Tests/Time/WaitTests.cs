using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class WaitTests : IDisposable
{
    readonly List<string> _log = [], _errors = [];

    class Actor : Component;

    /// <summary>Starts the loop and records errors. Must be called in the test itself, because xunit would otherwise catch the exceptions of `async void` methods.</summary>
    void Begin()
    {
        Loop.Begin();
        EngineLog.Sink = (level, text) =>
        {
            if (level == LogLevel.Error)
                _errors.Add(text.Split('\n')[0]);
        };
    }

    public void Dispose() => EngineLog.Sink = EngineLog.WriteToConsole;

    [Fact]
    public void Waits_end_in_the_order_they_began()
    {
        Begin();
        var actor = new Actor();
        SceneObject sceneObject = Scenes.Active.Add(new("thing") { actor });
        async Task RunTask(string name)
        {
            await After.Seconds(0.1);
            _log.Add(name);
        }
        IEnumerator<After> RunRoutine(string name)
        {
            yield return After.Seconds(0.1);
            _log.Add(name);
        }
        RunTask("task 1").Forget();
        actor.Run(RunRoutine("routine 2"));
        sceneObject.TweenPosition(Vector2.One, 0.1f).Then(() => _log.Add("tween 3"));
        RunTask("task 4").Forget();
        sceneObject.Destroy(delay: 0.1f);
        actor.Run(RunRoutine("routine 6, never"));
        Loop.Frame(20);
        Assert.Equal(["task 1", "routine 2", "tween 3", "task 4"], _log);
    }

    [Fact]
    public void Cancelled_tasks_never_resume_but_the_caller_does()
    {
        Begin();
        async Task RunTask(string name)
        {
            await After.Frame;
            _log.Add(name);
        }
        async Task Reset()
        {
            await After.Frame;
            Tasks.CancelWaits();
            RunTask("new").Forget();
            await After.Frame;
            _log.Add("reset");
        }
        RunTask("before").Forget();
        Reset().Forget();
        RunTask("dropped").Forget();
        Loop.Frame(3);
        Assert.Equal(["before", "new", "reset"], _log);
    }

    [Fact]
    public void Waits_end_in_the_first_frame_after_their_time()
    {
        Begin();
        async Task LogWrongDuration(int frames, Func<double, After> wait)
        {
            long start = Clock.Frame;
            await wait(frames / 60.0);
            if (Clock.Frame - start != Math.Max(1, frames))
                _log.Add($"{frames} frames took {Clock.Frame - start}");
        }
        Loop.Frame(200_000);   // an hour of play, long enough for rounding errors to add up
        for (int frameCount = -1; frameCount <= 600; frameCount++)
        {
            LogWrongDuration(frameCount, After.Seconds).Forget();
            LogWrongDuration(frameCount, After.RealSeconds).Forget();
        }
        Loop.Frame(700);
        Assert.Empty(_log);
    }

    [Fact]
    public void Tasks_that_finish_after_the_game_has_ended_log_no_errors()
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
    public void No_exception_is_lost()
    {
        Begin();
        var actor = new Actor();
        Scenes.Active.Add(new("thing") { actor });
        IEnumerator<After> ThrowInRoutine()
        {
            yield return After.Frame;
            throw new("routine");
        }
        IEnumerator<After> ThrowInRoutineCondition()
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
        async Task ThrowLater(string name)
        {
            await After.Frame;
            throw new(name);
        }
        async Task CatchFromTask()
        {
            try
            {
                await ThrowLater("caught");
            }
            catch (Exception e)
            {
                _log.Add(e.Message);
            }
        }
        async Task CatchFromCondition()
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
        async void ThrowInAsyncVoid()
        {
            await After.Frame;
            throw new("async void");
        }
        async Task CatchFromWorker()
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
        async Task ThrowInTween() => _log.Add($"tween: {await Tween.Value(this, 0, 1, 1, v =>
        {
            if (v > 0.1f)
                throw new("tween");
        })}");
        async Task WaitOnOtherThread()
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
        actor.Run(ThrowInRoutine());
        actor.Run(ThrowInRoutineCondition());
        ThrowLater("forgotten").Forget();
        CatchFromTask().Forget();
        CatchFromCondition().Forget();
        ThrowInAsyncVoid();
        CatchFromWorker().Forget();
        ThrowInTween().Forget();
        var other = new Thread(() => WaitOnOtherThread().Forget());
        other.Start();
        other.Join();
        ThrowUnawaited();
        Loop.Frame(8);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Assert.Equal(["back on main: True", "caught", "condition", "finally", "tween: False", "waits belong to main", "worker on main: True"], _log.Order());
        Assert.Equal(["Task: System.Exception: async void", "Task: System.Exception: forgotten", "thing:Actor: System.Exception: its condition",
            "thing:Actor: System.Exception: routine", "Tween: System.Exception: tween", "Unobserved task: System.Exception: nobody awaits"], _errors.Order());

        [MethodImpl(MethodImplOptions.NoInlining)]
        void ThrowUnawaited() => _ = ThrowLater("nobody awaits");
    }

    [Fact]
    public void Waits_end_when_their_target_ends_early()
    {
        Begin();
        SceneObject stopped = Scenes.Active.Add(new("a")), destroyed = Scenes.Active.Add(new("b")), completed = Scenes.Active.Add(new("c"));
        var actor = new Actor();
        SceneObject inactive = Scenes.Active.Add(new("d") { actor });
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
        foreach (SceneObject o in new[] { stopped, destroyed, completed })
            Watch(o).Forget();
        WatchRoutine().Forget();
        Loop.Frame(5);
        Tween.Stop(stopped);
        destroyed.Destroy();
        inactive.Active = false;
        Assert.True(actor.Run(Never()).IsOver);
        inactive.Active = true;
        Loop.Frame(40);
        Assert.Equal(["a False", "finally", "b False", "routine over", "c True"], _log);
        Assert.Empty(_errors);
    }

    /// <summary>Results must arrive in the order the jobs were started, no matter which thread finishes first.</summary>
    [Fact]
    public void With_a_manual_clock_frames_wait_for_other_threads()
    {
        Begin();
        var gate = new ManualResetEventSlim();
        async Task RunTask(string name, Action work)
        {
            await Worker.Run(work);
            _log.Add($"{name} in frame {Clock.Frame}");
        }
        RunTask("slow", gate.Wait).Forget();
        RunTask("fast", gate.Set).Forget();
        Loop.Frame(1);
        Assert.Equal(["slow in frame 1", "fast in frame 1"], _log);
    }
}
