using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>The game in a process of its own, where the same bench plays it: so it can be killed, and nothing else works beside it.</summary>
static class GameBeside
{
    const string Host = "bench.invalid", Door = "BENCH_DOOR", Folder = "BENCH_DATA";

    /// <summary>In such a process, its player's folder. Null in all others.</summary>
    public static string? FindData()
    {
        Web.SocketPaths[Host] = Task.FromResult(Environment.GetEnvironmentVariable(Door));
        return Environment.GetEnvironmentVariable(Folder);
    }

    /// <param name="door">Of the server that it talks to. Without one it finds the usual.</param>
    public static Process Start(IBench bench, string data, string? door = null)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Bench.dll"), bench.GetType().Name.ToLowerInvariant()])
        {
            Environment = { [Folder] = data },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        if (door != null)
            (start.Environment[Door], start.Environment["mirevale_Server"]) = (door, $"http://{Host}");
        return Process.Start(start)!;
    }

    /// <summary>Starts the game in the same folder again and again, and ends it by force a moment after it has said that all is well there. One that ends before has found a mistake.</summary>
    /// <param name="ready">How the line ends that says so.</param>
    /// <returns>The last such line.</returns>
    public static string KillOften(IBench bench, int rounds, string ready)
    {
        string folder = Directory.CreateTempSubdirectory("kills").FullName, last = "";
        var dice = new Random(1);
        for (int round = 0; round <= rounds; round++)
        {
            using Process game = Start(bench, folder);
            string? line;
            while ((line = game.StandardOutput.ReadLine()) != null && !line.EndsWith(ready))
                last = line;
            if (line == null)
                throw new InvalidDataException($"Round {round}: {last}. See {folder}");
            last = line;
            game.WaitForExit(dice.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
        return last;
    }

    /// <summary>Prints what it has to say, until it ends.</summary>
    public static void PrintAll(this Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            Console.WriteLine(line);
    }
}
