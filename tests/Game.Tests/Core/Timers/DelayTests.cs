using Mirevale.Unused.Timers;

namespace Mirevale.Tests.Core.Timers;

public class DelayTests
{
    readonly List<string> _calls = [];

    Action Note(string name) => () => _calls.Add($"{name} {Clock.RealNow:0.00}");

    [Fact]
    public void Each_delay_has_its_own_clock()
    {
        Loop.Begin();
        var host = new Host();
        Scenes.Active.Add(new SceneObject { host });
        TimedTaskManager manager = TimedTaskManager.instance;

        manager.RunAction(Note("no frame"), 0);
        manager.RunAction(Note("6 frames"), 6);
        manager.RunAction(Note("game"), 1f);
        manager.RunActionNonDeltaTime(Note("real"), 1);
        host.WaitFrames(Note("own 6 frames"), 6);
        host.Wait(Note("own game"), 1);
        host.WaitRealtime(Note("own real"), 1);
        MFunc.Wait(name => Note(name)(), "item", 1, unscaledDeltaTime: true);
        Clock.Pause(this);
        Loop.Frame(120);
        Clock.Resume(this);
        Loop.Frame(61);

        Assert.Equal(["no frame 0.00", "6 frames 0.10", "own 6 frames 0.10", "real 1.00", "own real 1.00", "item 1.00", "game 3.00", "own game 3.00"], _calls);
    }

    [Fact]
    public void Delays_end_with_their_host_or_when_stopped()
    {
        Loop.Begin();
        var host = new Host();
        Scenes.Active.Add(new SceneObject { host });
        TimedTaskManager manager = TimedTaskManager.instance;

        host.Wait(Note("dropped"), 0.1f);
        host.Object.Destroy();
        manager.Stop(manager.RunAction(Note("stopped"), 1));
        manager.RunAction(Note("stopped with all"), 1);
        MFunc.Wait(Note("stopped with all"), 1);
        manager.Stop();
        manager.RunAction(Note("kept"), 1);
        Loop.Frame(20);

        Assert.Equal(["kept 0.02"], _calls);
    }

    [Theory]
    [InlineData(0.05f, "0.00 0.33 0.67 1.00 end")]
    [InlineData(0, "0.00 1.00 end")]
    public void Progress_runs_from_0_to_1(float duration, string expected)
    {
        Loop.Begin();

        TimedTaskUtils.StartOnInstance(TimedTaskUtils.Lerp01(duration, realtime: false, t => _calls.Add($"{t:0.00}"), () => _calls.Add("end")));
        Assert.Single(_calls);
        Loop.Frame(5);

        Assert.Equal(expected, string.Join(' ', _calls));
    }

    [Fact]
    public void An_event_of_the_scene_repeats_while_its_object_is_active()
    {
        Loop.Begin();
        var action = new ContinuousAction { StartDelay = 0.5f, Delay = 0.25f };
        Scenes.Active.Add(new SceneObject { action });
        action.Event.Add(Note("call"));

        action.StartAction();
        action.StartAction();
        Loop.Frame(50);
        action.Object.Active = false;
        Loop.Frame(30);
        action.Object.Active = true;
        Loop.Frame(30);

        Assert.Equal(["call 0.50", "call 0.75"], _calls);
    }

    class Host : Component;
}
