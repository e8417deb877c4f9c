namespace Engine.Tests;

public class ProfileTests
{
    class Busy : Component
    {
        public byte[] Last = [];

        protected override void OnLateFrame()
        {
            using (Profiler.Section("Busy"))
                Last = new byte[50_000];
        }
    }

    [Fact]
    public void The_last_600_frames_and_all_sections_are_reported()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject { new Busy() });
        Loop.Frame(700);
        Assert.Equal(600, Profiler.Frames.Count);
        Assert.All(Profiler.Frames, static frame => Assert.InRange(frame.Bytes, 50_000, 60_000));
        string report = "";
        EngineLog.Sink = (_, text) => report = text;
        Profiler.Report();
        EngineLog.Sink = EngineLog.ToConsole;
        Assert.Matches(@"LateFrame +\d[\s\S]+Busy +\d\.\d+ +700\n", report);
    }
}
