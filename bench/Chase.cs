using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.LevelObjects.Chase;

namespace Bench;

/// <summary>The frames in which somebody appears behind the player, without a picture.</summary>
class Chase : IBench
{
    const int Arrivals = 12, FramesEach = 3;

    public string Budget => "none more than twice the median";

    public void Run()
    {
        using Play play = Repository.StartGame("Campaign_Jungle_Road");
        play.Until(static () => Scenes.First<ChaseLesson>() != null);
        ChaseLesson chase = Scenes.First<ChaseLesson>()!;
        (chase.StartDelay, chase.PhaseDelay) = (1, 0);
        chase.Company = [.. Enumerable.Range(0, Arrivals).Select(static i => Assets.Get<Template>("Prefabs/Chase/" + (i % 2 == 0 ? "Helper" : "Boss"))!)];   // before the level is ready: then it makes one of each
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Press(Key.Right);
        var times = new List<double>();
        for (BossfightVehicle? last = null; times.Count < Arrivals;)
        {
            var watch = Stopwatch.StartNew();
            play.Frames(1);
            if (chase.Pursuer == last || !chase.Pursuer.Exists())
                continue;
            last = chase.Pursuer;
            play.Frames(FramesEach - 1);
            times.Add(watch.Elapsed.TotalMilliseconds);
            last.Driver.controller.Die();
        }
        Console.WriteLine($"{string.Join(", ", times.Select(static time => $"{time:0.0}"))} ms; median {times.Order().ElementAt(Arrivals / 2):0.0}, most {times.Max():0.0}");
    }
}
