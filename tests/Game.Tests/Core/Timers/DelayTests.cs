using Mirevale.Unused.Timers;

namespace Mirevale.Tests.Core.Timers;

public class DelayTests
{
    readonly List<string> _calls = [];

    Action Record(string name) => () => _calls.Add($"{name} {Clock.RealNow:0.00}");

    [Fact]
    public void Delays_use_frames_game_time_or_real_time()
    {
        Loop.Begin();
        var component = new TestComponent();
        Scenes.Active.Add(new SceneObject { component });
        TimedTaskManager manager = TimedTaskManager.instance;

        manager.RunAction(Record("no frame"), 0);
        manager.RunAction(Record("6 frames"), 6);
        manager.RunAction(Record("game"), 1f);
        manager.RunActionNonDeltaTime(Record("real"), 1);
        component.WaitFrames(Record("own 6 frames"), 6);
        component.Wait(Record("own game"), 1);
        component.WaitRealtime(Record("own real"), 1);
        MFunc.Wait(name => Record(name)(), "item", 1, unscaledDeltaTime: true);
        Clock.Pause(this);
        Loop.Frame(120);
        Clock.Resume(this);
        Loop.Frame(61);

        Assert.Equal(["no frame 0.00", "6 frames 0.10", "own 6 frames 0.10", "real 1.00", "own real 1.00", "item 1.00", "game 3.00", "own game 3.00"], _calls);
    }

    [Fact]
    public void Delays_can_be_stopped_and_end_with_their_component()
    {
        Loop.Begin();
        var component = new TestComponent();
        Scenes.Active.Add(new SceneObject { component });
        TimedTaskManager manager = TimedTaskManager.instance;

        component.Wait(Record("dropped"), 0.1f);
        component.Object.Destroy();
        manager.Stop(manager.RunAction(Record("stopped"), 1));
        manager.RunAction(Record("stopped with all"), 1);
        MFunc.Wait(Record("stopped with all"), 1);
        manager.Stop();
        manager.RunAction(Record("kept"), 1);
        Loop.Frame(20);

        Assert.Equal(["kept 0.02"], _calls);
    }

    [Theory]
    [InlineData(0.05f, "0.00 0.33 0.67 1.00 end")]
    [InlineData(0, "0.00 1.00 end")]
    public void Progress_goes_from_0_to_1(float duration, string expected)
    {
        Loop.Begin();

        TimedTaskUtils.StartOnInstance(TimedTaskUtils.Lerp01(duration, realtime: false, t => _calls.Add($"{t:0.00}"), () => _calls.Add("end")));
        Assert.Single(_calls);
        Loop.Frame(5);

        Assert.Equal(expected, string.Join(' ', _calls));
    }

    [Fact]
    public void Repeated_scene_events_stop_when_their_object_is_deactivated()
    {
        Loop.Begin();
        var action = new ContinuousAction { StartDelay = 0.5f, Delay = 0.25f };
        Scenes.Active.Add(new SceneObject { action });
        action.Event.Add(Record("call"));

        action.StartAction();
        action.StartAction();
        Loop.Frame(50);
        action.Object.Active = false;
        Loop.Frame(30);
        action.Object.Active = true;
        Loop.Frame(30);

        Assert.Equal(["call 0.50", "call 0.75"], _calls);
    }

    class TestComponent : Component;
}
