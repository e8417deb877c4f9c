using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Runs the benchmarked game in a separate process, where it can be killed and no server slows it down.</summary>
static class BenchmarkGame
{
    const string HostName = "bench.invalid", SocketVariable = "BENCH_SOCKET", DataVariable = "BENCH_DATA";

    /// <summary>Returns the player's data folder if this process was started by <see cref="Start"/>, or null if it runs the benchmark itself.</summary>
    public static string? GetDataFolder()
    {
        Web.SocketPaths[HostName] = Task.FromResult(Environment.GetEnvironmentVariable(SocketVariable));
        return Environment.GetEnvironmentVariable(DataVariable);
    }

    /// <param name="socketPath">The socket of the server to use, or null for the player's own server.</param>
    public static Process Start(IBenchmark benchmark, string data, string? socketPath = null)
    {
        var startInfo = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Bench.dll"), IBenchmark.GetName(benchmark.GetType())])
        {
            Environment = { [DataVariable] = data },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        if (socketPath != null)
            (startInfo.Environment[SocketVariable], startInfo.Environment["mirevale_Server"]) = (socketPath, $"http://{HostName}");
        return Process.Start(startInfo)!;
    }

    /// <summary>Repeatedly starts the game with the same data, and kills it shortly after it has reported that the data is correct. Throws if the game exits first.</summary>
    /// <param name="readyMessage">The end of the line with which the game reports correct data.</param>
    /// <returns>The last report.</returns>
    public static string KillRepeatedly(IBenchmark benchmark, int rounds, string readyMessage)
    {
        string folder = Directory.CreateTempSubdirectory("kills").FullName, lastLine = "";
        var random = new Random(1);
        for (int round = 0; round <= rounds; round++)
        {
            using Process game = Start(benchmark, folder);
            string? line;
            while ((line = game.StandardOutput.ReadLine()) != null && !line.EndsWith(readyMessage))
                lastLine = line;
            if (line == null)
                throw new InvalidDataException($"Round {round}: {lastLine}. See {folder}");
            lastLine = line;
            game.WaitForExit(random.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
        return lastLine;
    }

    /// <summary>Prints the game's output until it exits.</summary>
    public static void PrintOutput(this Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            Console.WriteLine(line);
    }
}
