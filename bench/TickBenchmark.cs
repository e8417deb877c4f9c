using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>Measures the managers while they have nothing to do.</summary>
class TickBenchmark : IBenchmark
{
    public string Budget => "10 ms and 0 bytes per 1,000 ticks";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        Game.config.isDevMode = false;   // hides the developer label, as for players
        for (int i = 0; i < 10_000; i++)
            Game.Inst.Tick();
        Measurement.Print("1,000 ticks of all managers", 1000, () =>
        {
            for (int i = 0; i < 1000; i++)
                Game.Inst.Tick();
        });
    }
}
