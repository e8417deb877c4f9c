using Mirevale.Core.DebugDrawing;

namespace Mirevale.Tests.Core.DebugDrawing;

public class MDrawTests
{
    class CountingCommand : DrawCommand
    {
        public int DrawCount;

        public override void Draw(DebugDraw pen) => DrawCount++;
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.5f, 30)]
    public void Commands_are_drawn_for_their_duration(float duration, int expectedCount)
    {
        Begin();
        DrawCommand command = MDraw.CreateCommand(new CountingCommand()).WithDuration(duration);
        Loop.Frame(100);
        Assert.InRange(((CountingCommand)command).DrawCount, expectedCount, expectedCount + 1);
    }

    [Fact]
    public void Commands_do_not_expire_during_pauses()
    {
        Begin();
        var command = (CountingCommand)MDraw.CreateCommand(new CountingCommand()).WithDuration(0.1f);
        Clock.Pause(this);
        Loop.Frame(100);
        Assert.Equal(100, command.DrawCount);
    }

    [Fact]
    public void A_full_queue_ignores_new_commands()
    {
        Begin();
        for (int i = 0; i < 2048; i++)
            MDraw.Box(default, default, 0, default);
        var late = (CountingCommand)MDraw.CreateCommand(new CountingCommand());
        Loop.Frame(1);
        Assert.Equal(0, late.DrawCount);
        MDraw.CreateCommand(late);
        Loop.Frame(1);
        Assert.Equal(1, late.DrawCount);
    }

    [Fact]
    public void Nothing_is_drawn_or_allocated_for_players()
    {
        Loop.Begin();
        Assert.False(MDraw.IsEnabled);
        var command = new CountingCommand();
        Assert.NotSame(command, MDraw.CreateCommand(command).WithDuration(3));
        long before = GC.GetAllocatedBytesForCurrentThread();
        MDraw.Box(new() { size = new(1, 1) }).WithDuration(3);
        MDraw.Line(default, default, default, arrowTip: true);
        MDraw.TextGUI("text", default, default, 1, drawBackground: true);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        MDraw.IsEnabled = true;
        Loop.Frame(2);
        Assert.Equal(0, command.DrawCount);
    }

    static void Begin() => Loop.Begin(new BareHost { Options = new() { DeveloperMode = true } });
}
