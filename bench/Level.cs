using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>A minute without a picture, in which the game is started and a level is played, again and again.</summary>
class Level : IBench
{
    const string Name = "Level01";

    public string Budget => "3 s";

    public void Run() => Measure.Print("a minute of a level", 5, static () =>
    {
        for (double played = 0; played < 60;)
            played += PlayOnce();
    });

    /// <summary>Gives the seconds that a player would have spent.</summary>
    static double PlayOnce()
    {
        using Play play = Repository.StartGame(Name);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(Repository.Root, $"tests/Game.Tests/Plays/{Name}.txt"));
        play.Wait(5);
        return Clock.RealNow;
    }
}
