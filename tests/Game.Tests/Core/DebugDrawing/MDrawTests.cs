using Mirevale.Core.DebugDrawing;

namespace Mirevale.Tests.Core.DebugDrawing;

public class MDrawTests
{
    class Counted : DrawCommand
    {
        public int Pictures;

        public override void Draw(DebugDraw pen) => Pictures++;
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.5f, 30)]
    public void A_command_is_seen_for_its_time(float duration, int pictures)
    {
        Begin();
        DrawCommand command = MDraw.CreateCommand(new Counted()).WithDuration(duration);
        Loop.Frame(100);
        Assert.InRange(((Counted)command).Pictures, pictures, pictures + 1);
    }

    [Fact]
    public void A_pause_keeps_it()
    {
        Begin();
        var command = (Counted)MDraw.CreateCommand(new Counted()).WithDuration(0.1f);
        Clock.Pause(this);
        Loop.Frame(100);
        Assert.Equal(100, command.Pictures);
    }

    [Fact]
    public void A_full_queue_takes_nothing_more_until_it_has_aged()
    {
        Begin();
        for (int i = 0; i < 2048; i++)
            MDraw.Box(default, default, 0, default);
        var late = (Counted)MDraw.CreateCommand(new Counted());
        Loop.Frame(1);
        Assert.Equal(0, late.Pictures);
        MDraw.CreateCommand(late);
        Loop.Frame(1);
        Assert.Equal(1, late.Pictures);
    }

    [Fact]
    public void Players_see_nothing_and_pay_nothing()
    {
        Loop.Begin();
        Assert.False(MDraw.IsEnabled);
        var command = new Counted();
        Assert.NotSame(command, MDraw.CreateCommand(command).WithDuration(3));
        long before = GC.GetAllocatedBytesForCurrentThread();
        MDraw.Box(new() { size = new(1, 1) }).WithDuration(3);
        MDraw.Line(default, default, default, arrowTip: true);
        MDraw.TextGUI("text", default, default, 1, drawBackground: true);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        MDraw.IsEnabled = true;
        Loop.Frame(2);
        Assert.Equal(0, command.Pictures);
    }

    static void Begin() => Loop.Begin(new BareHost { Options = new() { DeveloperMode = true } });
}
