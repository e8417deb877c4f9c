using System.Diagnostics;
using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>Measures 40 seconds of each minigame, without rendering.</summary>
class MinigamesBenchmark : IBenchmark
{
    const double Seconds = 40;

    public string Budget => "1.5 s per minigame";

    public void Run()
    {
        foreach (string level in new[] { "Cannon", "Pegs", "Road", "Sky", "Train" }.Select(static name => "Minigame_" + name))
        {
            using Play play = GameSetup.StartGame(level);
            play.Until(() => Game.gameMode is { IsRunning: true });
            (double startTime, TimeSpan processorTimeBefore) = (Clock.RealNow, Process.GetCurrentProcess().TotalProcessorTime);
            play.RunScript(Path.Combine(GameSetup.RepositoryFolder, $"tests/Game.Tests/Plays/{level}.txt"));
            play.Wait(startTime + Seconds - Clock.RealNow);
            Console.WriteLine($"{level}: {(Process.GetCurrentProcess().TotalProcessorTime - processorTimeBefore).TotalSeconds:0.00} s of processor time");
        }
    }
}
