using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.LevelObjects.Chase;
using Mirevale.Stick.Damage;

namespace Bench;

/// <summary>The frames in which somebody appears behind the player, without a picture.</summary>
class Chase : IBench
{
    const int Arrivals = 12, FramesEach = 3;

    /// <summary>A motorcycle bears no more, and the truck falls back.</summary>
    const float Hit = 60;

    public string Budget => "none more than twice the median";

    public void Run()
    {
        using Play play = Repository.StartGame("Campaign_Jungle_Boss");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        var chase = Scenes.First<BossfightControllerJungle>()!;
        (chase.PhaseDelay, chase.MaxBossDamagePercent) = (0, 0.05f);   // the truck comes again and again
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
            last.Vehicle.TakeDamage(new BaseDamageArgs { damage = Hit });
        }
        Console.WriteLine($"{string.Join(", ", times.Select(static time => $"{time:0.0}"))} ms; median {times.Median():0.0}, most {times.Max():0.0}");
    }
}
