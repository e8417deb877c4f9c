using System.Diagnostics;

namespace Bench;

/// <summary>Ends the game by force at random moments from the start of its own server on, and half of the time before anybody is logged in.</summary>
class ServerKills : IBench
{
    const int Rounds = 100, Patience = 3000;

    const string Menu = "game.mode is Menu", Login = "online.login is True";

    public string Budget => "3 s later no server and no door; each next start logs in";

    public void Run()
    {
        string folder = Directory.CreateTempSubdirectory("serverkills").FullName, rooms = Path.Combine(folder, "rooms"), script = Path.Combine(folder, "script");
        Directory.CreateDirectory(rooms);
        File.WriteAllText(script, $"until {Menu}\nprint game.mode\nuntil {Login} within 60\nprint online.login\nwait 100000");
        var dice = new Random(1);
        var longest = TimeSpan.Zero;
        for (int round = 0; round < Rounds; round++)
        {
            using Process game = Process.Start(new ProcessStartInfo(Path.Combine(Repository.Root, "play"), ["--dev", "--headless", "--data", folder, "--script", script])
            {
                Environment = { ["mirevale_Server"] = "own", ["TMPDIR"] = rooms },   // where doors are
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            game.BeginErrorReadLine();
            string awaited = round % 2 == 0 ? Menu : Login;
            while (game.StandardOutput.ReadLine() != awaited)
                if (game.StandardOutput.EndOfStream)
                    throw new InvalidDataException($"Round {round}: the game has ended. See {folder}");
            game.WaitForExit(dice.Next(1000));
            game.Kill();
            long end = Stopwatch.GetTimestamp();
            if (!SpinWait.SpinUntil(() => Directory.GetDirectories(rooms, "mirevale-*").Length == 0 && !IsServed(folder), Patience))
                throw new InvalidDataException($"Round {round}: the server is still there. See {folder}");
            longest = TimeSpan.FromTicks(Math.Max(longest.Ticks, Stopwatch.GetElapsedTime(end).Ticks));
        }
        Console.WriteLine($"{Rounds} kills; the last server was gone after {longest.TotalSeconds:0.0} s");
        Directory.Delete(folder, recursive: true);
    }

    static bool IsServed(string folder)
    {
        using Process search = Process.Start(new ProcessStartInfo("pgrep", ["-f", "--", $"--private {folder}"]) { RedirectStandardOutput = true })!;
        search.WaitForExit();
        return search.ExitCode == 0;
    }
}
