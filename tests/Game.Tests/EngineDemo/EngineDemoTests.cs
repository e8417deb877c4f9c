using Mirevale.EngineDemo;

namespace Mirevale.Tests.EngineDemo;

public class EngineDemoTests
{
    [Fact]
    public void A_crate_falls_on_the_switch_and_is_counted_and_heard()
    {
        using Play play = Play.Start("Meeting");
        float loudest = 0;
        AudioOut.Mixed += samples => { foreach (float sample in samples) loudest = Math.Max(loudest, Math.Abs(sample)); };
        play.Wait(1);
        Assert.Equal(0, loudest);
        play.Tap("hud/drop");
        play.Until(() => Scenes.First<Tally>()!.Number.Text == "1/3", within: 2);
        play.Wait(0.2);
        Assert.InRange(loudest, 0.05f, 1);
    }

    [Fact]
    public void Scenes_leave_nothing_behind()
    {
        using Play play = Play.Start("Meeting");
        long onCard = 0;
        Loop.At(FrameStep.DebugDrawing, () => onCard = Profiler.GraphicsBytes);
        (int parts, long bytes) = LoadAnew(10);
        long firstOnCard = onCard;
        (int laterParts, long laterBytes) = LoadAnew(1000);
        Assert.Equal(parts, laterParts);
        Assert.InRange(onCard, 1, firstOnCard + 10_000);   // a frame's buffers grow with its longest list of corners
        Assert.InRange(laterBytes, 0, bytes + 100_000);

        (int, long) LoadAnew(int times)
        {
            for (int i = 0; i < times; i++)
            {
                Scenes.Unload("Meeting").Forget();
                Scenes.Load("Meeting").Forget();
                play.Frames(2);
            }
            App.Capture().Dispose();
            var all = new List<Component>();
            Scenes.All(all, includeInactive: true);
            return (all.Count, GC.GetTotalMemory(forceFullCollection: true));
        }
    }
}
