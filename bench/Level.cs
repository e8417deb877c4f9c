using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>A minute of a level without a picture.</summary>
class Level : IBench
{
    public void Run()
    {
        using Play play = Repository.StartGame("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Measure.Print("a minute of a level", 5, () => play.Wait(60));
    }
}
