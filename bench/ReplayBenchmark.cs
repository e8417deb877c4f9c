using Engine;
using Mirevale.Core;
using Mirevale.Services.Replays;

namespace Bench;

/// <summary>Measures replay recording. Needs a display, because it opens a window.</summary>
class ReplayBenchmark : IBenchmark
{
    const int Rounds = 30, FramesPerRound = 30, RecordedFrames = 410;

    public string Budget => "recording adds 0.3 ms per frame on the main thread, and uses 20 MB";

    static VideoReplayManager Recorder => Game.Inst.VideoReplayManager;

    public void Run()
    {
        string data = Directory.CreateTempSubdirectory("replay").FullName;
        using (Play play = GameSetup.StartWithHost(new WindowHost("Bench", new() { Scene = "Level01", DataFolder = data, DeveloperMode = true })))
        {
            play.Until(static () => Game.gameMode is { IsRunning: true });
            long memoryBefore = GetMemory();
            Recorder.StartRecording();
            for (int i = 0; i < RecordedFrames; i++)
                RealTimeHost.RunFrame();
            Console.WriteLine($"{(GetMemory() - memoryBefore) / 1e6:0.0} MB recorded");
            Recorder.Reset();

            MeasureRecording("main thread, without waiting", RealTimeHost.MeasureFrameWork);
            MeasureRecording("main thread, including waiting", RealTimeHost.RunFrame);
        }
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Alternates between frames with and without recording, so other programs affect both equally.</summary>
    static void MeasureRecording(string label, Func<double> runFrame)
    {
        List<double> timesAtRest = [], timesWhileRecording = [];
        for (int i = 0; i < Rounds; i++)
        {
            AddAverage(timesAtRest);
            Recorder.StartRecording();
            AddAverage(timesWhileRecording);
            Recorder.Reset();
        }
        Console.WriteLine($"{label}: {timesAtRest.Median():0.00} ms per frame, {timesWhileRecording.Median():0.00} ms while recording");

        void AddAverage(List<double> times) => times.Add(Enumerable.Range(0, FramesPerRound).Average(_ => runFrame()));
    }

    /// <summary>Returns the memory in use, including graphics memory, in bytes.</summary>
    static long GetMemory() => GC.GetTotalMemory(forceFullCollection: true) + Loop.Host.Renderer!.Bytes;
}
