using Engine;
using Mirevale.Core;
using Mirevale.Core.Startup;

namespace Bench;

/// <summary>What the managers cost in every frame in which nothing is due.</summary>
class Tick : IBench
{
    public void Run()
    {
        Assets.Root = Repository.Content;
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        using Play play = Play.Start();
        play.Wait(1);
        for (int i = 0; i < 10_000; i++)
            Game.Inst.Tick();
        Measure.Print("a thousand turns of the managers", 1000, () =>
        {
            for (int i = 0; i < 1000; i++)
                Game.Inst.Tick();
        });
    }
}
