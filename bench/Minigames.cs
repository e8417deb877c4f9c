using System.Diagnostics;
using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>Forty seconds of each minigame, without a picture.</summary>
class Minigames : IBench
{
    const double Seconds = 40;

    public string Budget => "1.5 s each";

    public void Run()
    {
        foreach (string level in new[] { "Cannon", "Pegs", "Road", "Sky", "Train" }.Select(static name => "Minigame_" + name))
        {
            using Play play = Repository.StartGame(level);
            play.Until(() => Game.gameMode is { IsRunning: true });
            (double begin, TimeSpan start) = (Clock.RealNow, Process.GetCurrentProcess().TotalProcessorTime);
            play.RunScript(Path.Combine(Repository.Root, $"tests/Game.Tests/Plays/{level}.txt"));
            play.Wait(begin + Seconds - Clock.RealNow);
            Console.WriteLine($"{level}: {(Process.GetCurrentProcess().TotalProcessorTime - start).TotalSeconds:0.00} s of work");
        }
    }
}
