namespace Engine.Tests;

public class ProfilerTests
{
    class Allocator : Component
    {
        public byte[] Buffer = [];

        protected override void OnLateFrame()
        {
            using (Profiler.Section("Busy"))
                Buffer = new byte[50_000];
        }
    }

    [Fact]
    public void Profiler_reports_all_sections_of_the_last_600_frames()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject { new Allocator() });
        Loop.Frame(700);
        Assert.Equal(600, Profiler.Frames.Count);
        Assert.All(Profiler.Frames, static frame => Assert.InRange(frame.Bytes, 50_000, 60_000));
        string report = "";
        EngineLog.Sink = (_, text) => report = text;
        Profiler.Report();
        EngineLog.Sink = EngineLog.WriteToConsole;
        Assert.Matches(@"LateFrame +\d[\s\S]+Busy +\d\.\d+ +700\n", report);
    }
}
