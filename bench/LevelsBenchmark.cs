using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Levels;

namespace Bench;

/// <summary>Loads and plays all levels outside campaigns and minigames without restarting the game, and measures their frames and memory.</summary>
class LevelsBenchmark : IBenchmark
{
    /// <summary>Records the time and memory from the start of each frame to the start of the next.</summary>
    class FrameRecorder : Component
    {
        public readonly List<double> FrameTimes = [];
        public long TotalBytes;

        long _frameStart, _bytesAtStart;

        protected override void OnFrame()
        {
            (long time, long bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            if (_frameStart != 0)
            {
                FrameTimes.Add(Stopwatch.GetElapsedTime(_frameStart, time).TotalMilliseconds);
                TotalBytes += bytes - _bytesAtStart;
            }
            (_frameStart, _bytesAtStart) = (time, bytes);
        }
    }

    public string Budget => "playable after 0.3 s; 2 ms per frame, 99th percentile 5 ms, 4,000 bytes; at most 20 MB more at the end than after three levels";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Until(() => Game.gameMode is { IsRunning: true });
        string[] levels = [.. LevelPlaytests.AllLevels];
        for (int i = 0; i < levels.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Game.LoadLevel(levels[i]).Forget();
            play.Until(() => Game.CurrentSceneName == levels[i] && Game.gameMode is { IsRunning: true });
            double loadingTime = Stopwatch.GetElapsedTime(start).TotalSeconds;
            play.Wait(0.5);   // until then, the loading screen blocks the keys
            FrameRecorder recorder = Game.Inst.Object.Add(new FrameRecorder());
            PlayScript(play, levels[i]);
            play.Wait(5);
            foreach (Key key in Enum.GetValues<Key>().Where(Input.Held))
                play.Release(key);   // scripts can end with a key still pressed
            recorder.Destroy();
            recorder.FrameTimes.Sort();
            double managedMemory = GC.GetTotalMemory(forceFullCollection: true) / 1e6, processMemory = Environment.WorkingSet / 1e6;
            Console.WriteLine($"{levels[i]}: playable after {loadingTime:0.00} s; {GetPercentile(0.5):0.00} ms per frame, 99th percentile {GetPercentile(0.99):0.0} ms, {recorder.TotalBytes / recorder.FrameTimes.Count} bytes; {managedMemory:0} MB managed, {processMemory:0} MB in total");

            double GetPercentile(double fraction) => recorder.FrameTimes[(int)(recorder.FrameTimes.Count * fraction)];
        }
    }

    /// <summary>Plays the level's script. Its frames count even if it doesn't win.</summary>
    static void PlayScript(Play play, string level)
    {
        try
        {
            play.RunScript(Path.Combine(GameSetup.RepositoryFolder, $"tests/Game.Tests/Plays/{level}.txt"));
        }
        catch (PlayFailedException e)
        {
            Console.WriteLine($"{level} wasn't won: {e.Message.Split('\n')[0]}");
        }
    }
}
