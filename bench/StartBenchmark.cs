using System.Diagnostics;

namespace Bench;

/// <summary>Measures how long ./play takes to start the game, save a screenshot and exit, when everything is already built.</summary>
class StartBenchmark : IBenchmark
{
    public string Budget => "1 s to the first frame";

    public void Run()
    {
        string picture = Path.GetTempFileName();
        RunGame("--scene", "EngineDemo");   // builds the game if necessary
        Measurement.Print("start to the first frame of the engine demo", 5, () => RunGame("--scene", "EngineDemo"));
        Measurement.Print("start to a new player's first level", 5, () => RunGame());
        File.Delete(picture);

        void RunGame(params string[] options)
        {
            using Process game = Process.Start(new ProcessStartInfo(Path.Combine(GameSetup.RepositoryFolder, "play"), [.. options, "--shot", picture]) { RedirectStandardError = true })!;
            string log = game.StandardError.ReadToEnd();
            game.WaitForExit();
            if (game.ExitCode != 0)
                throw new InvalidOperationException(log);
        }
    }
}
