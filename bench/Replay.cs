using Engine;
using Mirevale.Core;
using Mirevale.Services.Replays;

namespace Bench;

/// <summary>What it costs to record the last seconds of a level. Opens a window, so it needs a display.</summary>
class Replay : IBench
{
    const int Rounds = 30, Frames = 30, FramesKept = 410;

    public string Budget => "0.3 ms more on the main thread, 20 MB";

    static VideoReplayManager Recorder => Game.Inst.VideoReplayManager;

    public void Run()
    {
        string data = Directory.CreateTempSubdirectory("replay").FullName;
        using (Play play = Repository.StartIn(new WindowHost("Bench", new() { Scene = "Level01", Data = data, DeveloperMode = true })))
        {
            play.Until(static () => Game.gameMode is { IsRunning: true });
            long before = Memory();
            Recorder.StartRecording();
            for (int i = 0; i < FramesKept; i++)
                LiveHost.Frame();
            Console.WriteLine($"{(Memory() - before) / 1e6:0.0} MB are kept");
            Recorder.Reset();

            Compare("work of the main thread", LiveHost.WorkOfFrame);
            Compare("the same with what it waits for", LiveHost.Frame);
        }
        Directory.Delete(data, recursive: true);
    }

    /// <summary>By turns, since the machine does other things besides.</summary>
    static void Compare(string what, Func<double> frame)
    {
        List<double> without = [], with = [];
        for (int i = 0; i < Rounds; i++)
        {
            Add(without);
            Recorder.StartRecording();
            Add(with);
            Recorder.Reset();
        }
        Console.WriteLine($"{what}: {without.Median():0.00} ms a frame, {with.Median():0.00} while it records");

        void Add(List<double> times) => times.Add(Enumerable.Range(0, Frames).Average(_ => frame()));
    }

    /// <summary>Here and on the card.</summary>
    static long Memory() => GC.GetTotalMemory(forceFullCollection: true) + Loop.Host.Renderer!.Bytes;
}
