using Mirevale.EngineDemo;

namespace Mirevale.Tests.EngineDemo;

public class EngineDemoTests
{
    [Fact]
    public void Dropped_crate_is_counted_and_makes_a_sound()
    {
        using Play play = Play.Start("EngineDemo");
        float maxVolume = 0;
        AudioOut.Mixed += samples => { foreach (float sample in samples) maxVolume = Math.Max(maxVolume, Math.Abs(sample)); };
        play.Wait(1);
        Assert.Equal(0, maxVolume);
        play.Tap("hud/drop");
        play.Until(() => Scenes.First<Tally>()!.Number.Text == "1/3", within: 2);
        play.Wait(0.2);
        Assert.InRange(maxVolume, 0.05f, 1);
    }

    [Fact]
    public void Reloading_a_scene_leaks_no_memory()
    {
        using Play play = Play.Start("EngineDemo");
        long graphicsBytes = 0;
        Loop.AddCallback(FrameStep.DebugDrawing, () => graphicsBytes = Profiler.GraphicsBytes);
        (int componentCount, long bytes) = ReloadScene(10);
        long initialGraphicsBytes = graphicsBytes;
        (int laterComponentCount, long laterBytes) = ReloadScene(1000);
        Assert.Equal(componentCount, laterComponentCount);
        Assert.InRange(graphicsBytes, 1, initialGraphicsBytes + 10_000);   // vertex buffers grow to fit the most complex frame so far
        Assert.InRange(laterBytes, 0, bytes + 100_000);

        (int, long) ReloadScene(int times)
        {
            for (int i = 0; i < times; i++)
            {
                Scenes.Unload("EngineDemo").Forget();
                Scenes.Load("EngineDemo").Forget();
                play.Frames(2);
            }
            App.Capture().Dispose();
            var components = new List<Component>();
            Scenes.All(components, includeInactive: true);
            return (components.Count, GC.GetTotalMemory(forceFullCollection: true));
        }
    }
}
