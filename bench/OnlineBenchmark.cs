using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json;
using Engine;
using Mirevale.Online.Api;

namespace Bench;

/// <summary>Measures how much the player's own server slows down the game, and what it costs the machine.</summary>
class OnlineBenchmark : IBenchmark
{
    const int StartCount = 10, CallCount = 1000, CallsPerBatch = 100;

    static readonly string ServerPath = Path.Combine(GameSetup.RepositoryFolder, "out", "play", "Mirevale.Server.dll");

    readonly string _folder = Directory.CreateTempSubdirectory("online").FullName;

    public string Budget => "3 % more processor time to start the game; first response after 1 s; 100 MB, 40 MB of them private, and 8 ms of processor time per idle second; 1 ms more for the longest frame";

    public void Run()
    {
        MeasureStart();
        using Process server = Process.Start(new ProcessStartInfo("dotnet", ["exec", ServerPath, "--private", Path.Combine(_folder, "Server")]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        long start = Stopwatch.GetTimestamp();
        string socketPath = server.StandardOutput.ReadLine()!;
        RequestHealth(socketPath);
        Console.WriteLine($"first response after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        MeasureAtRest(server);
        MeasureFrames(socketPath);
        server.StandardInput.Close();
        server.WaitForExit();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Measures the processor time from the game's start until shortly after the menu has opened, when the server starts.</summary>
    void MeasureStart()
    {
        string script = Path.Combine(_folder, "script");
        File.WriteAllText(script, "until game.mode is Menu\nwait 0.1\nprint game.mode\nwait 100000");
        Dictionary<string, List<double>> times = new() { ["none"] = [], ["own"] = [] };
        for (int i = -1; i < StartCount; i++)   // the first round may have to build the game
            foreach ((string server, List<double> processorTimes) in times)
            {
                using Process game = Process.Start(new ProcessStartInfo(Path.Combine(GameSetup.RepositoryFolder, "play"), ["--dev", "--headless", "--data", Path.Combine(_folder, server), "--script", script])
                {
                    Environment = { ["mirevale_Server"] = server },
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                })!;
                game.BeginErrorReadLine();
                while (game.StandardOutput.ReadLine() is { } line && line != "game.mode is Menu") ;
                if (i >= 0)
                    processorTimes.Add(game.TotalProcessorTime.TotalMilliseconds);
                game.Kill();
                game.WaitForExit();
            }
        foreach ((string server, List<double> processorTimes) in times)
            Console.WriteLine($"processor time from start to menu, server '{server}': median {processorTimes.Median():0} ms, shortest {processorTimes.Min():0} ms");
    }

    static void RequestHealth(string socketPath)
    {
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        socket.Connect(new UnixDomainSocketEndPoint(socketPath));
        socket.Send("GET /health HTTP/1.1\r\nHost: own.invalid\r\n\r\n"u8);
        socket.Receive(new byte[1]);
    }

    static void MeasureAtRest(Process server)
    {
        const int Seconds = 20;
        server.WaitForExit(5000);
        TimeSpan before = server.TotalProcessorTime;
        server.WaitForExit(Seconds * 1000);
        server.Refresh();
        double millisecondsPerSecond = (server.TotalProcessorTime - before).TotalMilliseconds / Seconds;
        ILookup<string, int> memory = File.ReadLines($"/proc/{server.Id}/smaps_rollup").Skip(1).Select(static line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            .ToLookup(static words => words[0].Split('_')[0], static words => int.Parse(words[1]) / 1024);
        Console.WriteLine($"idle: {millisecondsPerSecond:0.0} ms of processor time per second; {memory["Rss:"].Sum()} MB, {memory["Private"].Sum()} MB of them private");
    }

    /// <summary>Runs the menu in real time, alternating between frames with and without calls to the server.</summary>
    void MeasureFrames(string socketPath)
    {
        Web.SocketPaths["bench.invalid"] = Task.FromResult<string?>(socketPath);
        using Play play = GameSetup.StartWithHost(new RealTimeHost());
        play.Until(static () => Mirevale.Core.Game.IsMenu, within: 60);
        var client = new ApiClient("http://bench.invalid/");
        foreach (int size in (int[])[1, 100])
        {
            File.WriteAllText(Path.Combine(_folder, "Server", "Main.json"), JsonSerializer.Serialize(new { Text = new string('x', size * 1000) }));
            List<double> frameTimesDuringCalls = [], frameTimesAtRest = [];
            for (int i = 0; i < CallCount / CallsPerBatch; i++)
            {
                int frames = frameTimesDuringCalls.Count;
                for (int call = 0; call < CallsPerBatch; call++)
                {
                    Task<Response<Dictionary<string, string>>> response = client.PostAsync<Dictionary<string, string>>("config", new ConfigRequest());
                    while (!response.IsCompleted)
                        frameTimesDuringCalls.Add(RealTimeHost.RunFrame());
                    if (response.Result.Value?["Text"].Length != size * 1000)
                        throw new InvalidDataException(response.Result.Error);
                }
                while (frameTimesAtRest.Count < frameTimesDuringCalls.Count)
                    frameTimesAtRest.Add(RealTimeHost.RunFrame());
            }
            Console.WriteLine($"frames during {CallCount} calls of {size} KB: {RealTimeHost.Describe(frameTimesDuringCalls)}; without calls: {RealTimeHost.Describe(frameTimesAtRest)}");
        }
    }

    sealed class ConfigRequest : ApiRequestBase
    {
        public string key = "main";
    }
}
