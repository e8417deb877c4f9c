using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>What the managers cost in every frame in which nothing is due.</summary>
class Tick : IBench
{
    public string Budget => "10 ms, 0 bytes";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        Game.config.isDevMode = false;   // as players run it, without the developers' label
        for (int i = 0; i < 10_000; i++)
            Game.Inst.Tick();
        Measure.Print("a thousand turns of the managers", 1000, () =>
        {
            for (int i = 0; i < 1000; i++)
                Game.Inst.Tick();
        });
    }
}
