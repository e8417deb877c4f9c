using System.Diagnostics;

namespace Bench;

/// <summary>Repeatedly kills the game at random moments after its own server has started. The server must then exit by itself.</summary>
class OrphanedServerBenchmark : IBenchmark
{
    const int Rounds = 100, TimeoutMilliseconds = 3000;
    const string MenuMessage = "game.mode is Menu", LoginMessage = "online.loggedin is True";

    public string Budget => "the server and its socket are gone within 3 s; the next start logs in";

    public void Run()
    {
        string folder = Directory.CreateTempSubdirectory("serverkills").FullName, tempFolder = Path.Combine(folder, "rooms"), script = Path.Combine(folder, "script");
        Directory.CreateDirectory(tempFolder);
        File.WriteAllText(script, $"until {MenuMessage}\nprint game.mode\nuntil {LoginMessage} within 60\nprint online.loggedin\nwait 100000");
        var random = new Random(1);
        var longestShutdown = TimeSpan.Zero;
        for (int round = 0; round < Rounds; round++)
        {
            using Process game = Process.Start(new ProcessStartInfo(Path.Combine(GameSetup.RepositoryFolder, "play"), ["--dev", "--headless", "--data", folder, "--script", script])
            {
                Environment = { ["mirevale_Server"] = "own", ["TMPDIR"] = tempFolder },   // the server creates its socket there
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            game.BeginErrorReadLine();
            string expectedMessage = round % 2 == 0 ? MenuMessage : LoginMessage;
            while (game.StandardOutput.ReadLine() != expectedMessage)
                if (game.StandardOutput.EndOfStream)
                    throw new InvalidDataException($"Round {round}: the game has exited. See {folder}");
            game.WaitForExit(random.Next(1000));
            game.Kill();
            long end = Stopwatch.GetTimestamp();
            if (!SpinWait.SpinUntil(() => Directory.GetDirectories(tempFolder, "mirevale-*").Length == 0 && !IsServerRunning(folder), TimeoutMilliseconds))
                throw new InvalidDataException($"Round {round}: the server is still running. See {folder}");
            longestShutdown = TimeSpan.FromTicks(Math.Max(longestShutdown.Ticks, Stopwatch.GetElapsedTime(end).Ticks));
        }
        Console.WriteLine($"{Rounds} kills; the slowest server took {longestShutdown.TotalSeconds:0.0} s to exit");
        Directory.Delete(folder, recursive: true);
    }

    static bool IsServerRunning(string folder)
    {
        using Process search = Process.Start(new ProcessStartInfo("pgrep", ["-f", "--", $"--private {folder}"]) { RedirectStandardOutput = true })!;
        search.WaitForExit();
        return search.ExitCode == 0;
    }
}
