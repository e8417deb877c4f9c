using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Levels;

namespace Bench;

/// <summary>Every level from its load to the end of its play, one after the other in one run of the game.</summary>
class Levels : IBench
{
    /// <summary>Notes what each frame takes, from its begin to that of the next.</summary>
    class Watch : Component
    {
        public readonly List<double> Times = [];
        public long Bytes;

        long _begun, _bytesThen;

        protected override void OnFrame()
        {
            (long time, long bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            if (_begun != 0)
            {
                Times.Add(Stopwatch.GetElapsedTime(_begun, time).TotalMilliseconds);
                Bytes += bytes - _bytesThen;
            }
            (_begun, _bytesThen) = (time, bytes);
        }
    }

    public string Budget => "0.3 s of work until one can play; a frame 2 ms, 99 % below 5, 4,000 bytes; at the end 20 MB more than after three levels";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Until(() => Game.gameMode is { IsRunning: true });
        string[] levels = [.. LevelPlaytests.AllLevels];
        for (int i = 0; i < levels.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Game.LoadLevel(levels[i]).Forget();
            play.Until(() => Game.CurrentSceneName == levels[i] && Game.gameMode is { IsRunning: true });
            double load = Stopwatch.GetElapsedTime(start).TotalSeconds;
            play.Wait(0.5);   // the loading screen still takes the keys
            Watch watch = Game.Inst.Object.Add(new Watch());
            Follow(play, levels[i]);
            play.Wait(5);
            foreach (Key key in Enum.GetValues<Key>().Where(Input.Held))
                play.Release(key);   // a play may end before it lets go
            watch.Destroy();
            watch.Times.Sort();
            double own = GC.GetTotalMemory(forceFullCollection: true) / 1e6, all = Environment.WorkingSet / 1e6;
            Console.WriteLine($"{levels[i]}: playable after {load:0.00} s; a frame {Share(0.5):0.00} ms, 99 % below {Share(0.99):0.0}, {watch.Bytes / watch.Times.Count} bytes; {own:0} MB, {all:0} of the system");

            double Share(double share) => watch.Times[(int)(watch.Times.Count * share)];
        }
    }

    /// <summary>The frames of a play that doesn't win count all the same.</summary>
    static void Follow(Play play, string level)
    {
        try
        {
            play.RunScript(Path.Combine(Repository.Root, $"tests/Game.Tests/Plays/{level}.txt"));
        }
        catch (PlayFailedException e)
        {
            Console.WriteLine($"{level} isn't won: {e.Message.Split('\n')[0]}");
        }
    }
}
