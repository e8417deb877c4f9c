using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.LevelObjects.Chase;
using Mirevale.Stick.Damage;

namespace Bench;

/// <summary>Measures the frames in which new pursuers appear behind the player, without rendering.</summary>
class ChaseBenchmark : IBenchmark
{
    const int ArrivalCount = 12, FramesPerArrival = 3;
    const float HitDamage = 60;   // enough to destroy a motorcycle or make the truck fall back

    public string Budget => "no arrival takes more than twice the median";

    public void Run()
    {
        using Play play = GameSetup.StartGame("Campaign_Jungle_Boss");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        var chase = Scenes.First<BossfightControllerJungle>()!;
        (chase.PhaseDelay, chase.MaxBossDamagePercent) = (0, 0.05f);   // makes the truck return again and again
        play.Press(Key.Right);
        var times = new List<double>();
        for (BossfightVehicle? previous = null; times.Count < ArrivalCount;)
        {
            var watch = Stopwatch.StartNew();
            play.Frames(1);
            if (chase.Pursuer == previous || !chase.Pursuer.Exists())
                continue;
            previous = chase.Pursuer;
            play.Frames(FramesPerArrival - 1);
            times.Add(watch.Elapsed.TotalMilliseconds);
            previous.Vehicle.TakeDamage(new BaseDamageArgs { damage = HitDamage });
        }
        Console.WriteLine($"{string.Join(", ", times.Select(static time => $"{time:0.0}"))} ms; median {times.Median():0.0} ms, longest {times.Max():0.0} ms");
    }
}
