using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>A minute without a picture, in which a level is loaded and played again and again.</summary>
class Level : IBench
{
    const string Name = "Level01";

    public string Budget => "3 s";

    public void Run()
    {
        using Play play = Repository.StartGame();
        Measure.Print("a minute of a level", 5, () =>
        {
            for (double end = Clock.RealNow + 60; Clock.RealNow < end;)
                PlayOnce(play);
        });
    }

    static void PlayOnce(Play play)
    {
        Task load = Game.LoadLevel(Name);
        play.Until(() => load.IsCompleted && Game.gameMode is { IsRunning: true });
        play.Follow(Path.Combine(Repository.Root, $"tests/Game.Tests/Plays/{Name}.txt"));
        play.Wait(5);
    }
}
