using Engine;
using Mirevale.Core;
using Mirevale.Core.Startup;

namespace Bench;

/// <summary>A minute of a level without a picture.</summary>
class Level : IBench
{
    public void Run()
    {
        Assets.Root = Repository.Content;
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Measure.Print("a minute of a level", 5, () => play.Wait(60));
    }
}
