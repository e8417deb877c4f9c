using System.Diagnostics;

namespace Bench;

/// <summary>From the call of ./play, with nothing left to build, until a picture of the scene is written and the program has ended.</summary>
class Start : IBench
{
    public string Budget => "1 s to the first picture";

    public void Run()
    {
        string picture = Path.GetTempFileName();
        Play("--scene", "Meeting");   // builds, if need be
        Measure.Print("to the first picture", 5, () => Play("--scene", "Meeting"));
        Measure.Print("through the loading picture to a new player's first level", 5, () => Play());
        File.Delete(picture);

        void Play(params string[] options)
        {
            using Process game = Process.Start(new ProcessStartInfo(Path.Combine(Repository.Root, "play"), [.. options, "--shot", picture]) { RedirectStandardError = true })!;
            string log = game.StandardError.ReadToEnd();
            game.WaitForExit();
            if (game.ExitCode != 0)
                throw new InvalidOperationException(log);
        }
    }
}
