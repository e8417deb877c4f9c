namespace Mirevale.Tests.Core.Events;

public class EventManagerTests
{
    class Fall : GameEvent;

    class DeepFall : Fall;

    readonly List<string> _calls = [];

    static EventManager Bus => EventManager.instance;

    void A(Fall e) => _calls.Add("A");

    void B(Fall e) => _calls.Add("B");

    [Fact]
    public void Listeners_are_called_in_order_and_one_time_listeners_once()
    {
        Loop.Begin();
        Bus.AddListener<Fall>(A);
        Bus.AddListenerOnce<Fall>(B);
        Bus.AddListener<Fall>(A);
        Bus.AddListenerOnce<Fall>(A);

        Bus.TriggerEvent(new Fall());
        Bus.TriggerEvent(new DeepFall());
        Assert.Equal(["A", "B"], _calls);
        Bus.TriggerEvent(new Fall());
        Assert.Equal(["A", "B", "A"], _calls);
        Assert.Equal((true, false), (Bus.HasListener<Fall>(A), Bus.HasListener<Fall>(B)));

        Bus.RemoveListener<Fall>(A);
        Bus.RemoveListener<Fall>(B);
        Bus.TriggerEvent(new Fall());
        Assert.Equal(3, _calls.Count);
    }

    [Fact]
    public void Listeners_can_be_added_and_removed_during_an_event()
    {
        Loop.Begin();
        void Change(Fall e)
        {
            Bus.RemoveListener<Fall>(Change);
            Bus.RemoveListener<Fall>(B);
            Bus.AddListener<Fall>(A);
        }
        Bus.AddListener<Fall>(Change);
        Bus.AddListener<Fall>(B);

        Bus.TriggerEvent(new Fall());
        Assert.Equal(["B"], _calls);
        Bus.TriggerEvent(new Fall());
        Assert.Equal(["B", "A"], _calls);
    }

    [Theory]
    [InlineData(false, 0, 1, "3")]
    [InlineData(true, 0, 1, "1 2 3")]
    [InlineData(true, 0.02, 1, "2 3")]
    [InlineData(true, 0, 0, "3")]
    public void The_queue_can_be_spread_over_several_frames(bool isLimited, float budget, float speed, string expectedCallCounts)
    {
        Loop.Begin();
        if (speed == 0)
            Clock.Pause(this);
        (Bus.LimitQueueProcesing, Bus.QueueProcessTime) = (isLimited, budget);
        Bus.AddListener<Fall>(A);
        for (int i = 0; i < 3; i++)
            Assert.True(Bus.QueueEvent(new Fall()));

        Assert.Empty(_calls);
        var callCounts = new List<int>();
        while (_calls.Count < 3)
        {
            Loop.Frame(1);
            callCounts.Add(_calls.Count);
        }
        Assert.Equal(expectedCallCounts, string.Join(' ', callCounts));
    }

    [Fact]
    public void Events_without_listeners_are_not_queued()
    {
        Loop.Begin();
        EventManager bus = Bus;
        using var log = new EngineLogRecorder();

        Assert.False(bus.QueueEvent(new Fall()));
        Assert.Equal([$"EventManager: QueueEvent failed due to no listeners for event: {typeof(Fall).FullName}"], log.Infos);
        bus.AddListener<Fall>(A);
        Loop.Frame(1);
        Assert.Empty(_calls);
    }

    [Fact]
    public void All_listeners_are_removed_when_the_game_quits()
    {
        EventManager bus;
        using (Play play = Play.Start())
        {
            bus = Bus;
            bus.AddListener<Fall>(A);
            play.Frames(1);
        }

        Assert.False(bus.HasListener<Fall>(A));
    }
}
