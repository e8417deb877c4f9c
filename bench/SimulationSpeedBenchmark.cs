using Engine;
using Mirevale.Core;

namespace Bench;

/// <summary>Measures how long it takes to simulate a minute of play without rendering, including starting the game.</summary>
class SimulationSpeedBenchmark : IBenchmark
{
    const string LevelName = "Level01";

    public string Budget => "3 s";

    public void Run() => Measurement.Print("simulating a minute of play", 5, static () =>
    {
        for (double played = 0; played < 60;)
            played += PlayOnce();
    });

    /// <summary>Plays the level once. Returns how long a player would have needed, in seconds.</summary>
    static double PlayOnce()
    {
        using Play play = GameSetup.StartGame(LevelName);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(GameSetup.RepositoryFolder, $"tests/Game.Tests/Plays/{LevelName}.txt"));
        play.Wait(5);
        return Clock.RealNow;
    }
}
