using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json;
using Engine;
using Mirevale.Online.Api;

namespace Bench;

/// <summary>What the player's own server costs the game and the machine.</summary>
class Online : IBench
{
    const int Starts = 10, Calls = 1000, Part = 100;

    static readonly string Program = Path.Combine(Repository.Root, "out", "play", "Mirevale.Server.dll");

    readonly string _folder = Directory.CreateTempSubdirectory("online").FullName;

    public string Budget => "3 % more for the start; first answer after 1 s, 100 MB, 40 not shared, 8 ms a second at rest; the longest frame 1 ms longer";

    public void Run()
    {
        StartGames();
        using Process server = Process.Start(new ProcessStartInfo("dotnet", ["exec", Program, "--private", Path.Combine(_folder, "Server")]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        long start = Stopwatch.GetTimestamp();
        string door = server.StandardOutput.ReadLine()!;
        Ask(door);
        Console.WriteLine($"first answer after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Rest(server);
        PlayOn(door);
        server.StandardInput.Close();
        server.WaitForExit();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Until the menu has been there for a moment, in which the server is started.</summary>
    void StartGames()
    {
        string script = Path.Combine(_folder, "script");
        File.WriteAllText(script, "until game.mode is Menu\nwait 0.1\nprint game.mode\nwait 100000");
        Dictionary<string, List<double>> times = new() { ["none"] = [], ["own"] = [] };
        for (int i = -1; i < Starts; i++)   // the first builds, if need be
            foreach ((string server, List<double> all) in times)
            {
                using Process game = Process.Start(new ProcessStartInfo(Path.Combine(Repository.Root, "play"), ["--dev", "--headless", "--data", Path.Combine(_folder, server), "--script", script])
                {
                    Environment = { ["mirevale_Server"] = server },
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                })!;
                game.BeginErrorReadLine();
                while (game.StandardOutput.ReadLine() is { } line && line != "game.mode is Menu") ;
                if (i >= 0)
                    all.Add(game.TotalProcessorTime.TotalMilliseconds);
                game.Kill();
                game.WaitForExit();
            }
        foreach ((string server, List<double> all) in times)
            Console.WriteLine($"processor time from start to menu, server '{server}': median {all.Median():0} ms, least {all.Min():0}");
    }

    static void Ask(string door)
    {
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        socket.Connect(new UnixDomainSocketEndPoint(door));
        socket.Send("GET /health HTTP/1.1\r\nHost: own.invalid\r\n\r\n"u8);
        socket.Receive(new byte[1]);
    }

    static void Rest(Process server)
    {
        const int Seconds = 20;
        server.WaitForExit(5000);
        TimeSpan before = server.TotalProcessorTime;
        server.WaitForExit(Seconds * 1000);
        server.Refresh();
        double each = (server.TotalProcessorTime - before).TotalMilliseconds / Seconds;
        ILookup<string, int> memory = File.ReadLines($"/proc/{server.Id}/smaps_rollup").Skip(1).Select(static line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            .ToLookup(static words => words[0].Split('_')[0], static words => int.Parse(words[1]) / 1024);
        Console.WriteLine($"at rest: {each:0.0} ms of processor a second; {memory["Rss:"].Sum()} MB, {memory["Private"].Sum()} of them not shared");
    }

    /// <summary>Frames of the menu in real time, a part of them with calls and the next one without.</summary>
    void PlayOn(string door)
    {
        Web.SocketPaths["bench.invalid"] = Task.FromResult<string?>(door);
        using Play play = Repository.StartIn(new LiveHost());
        play.Until(static () => Mirevale.Core.Game.IsMenu, within: 60);
        var client = new ApiClient("http://bench.invalid/");
        foreach (int size in (int[])[1, 100])
        {
            File.WriteAllText(Path.Combine(_folder, "Server", "Main.json"), JsonSerializer.Serialize(new { Text = new string('x', size * 1000) }));
            List<double> with = [], without = [];
            for (int i = 0; i < Calls / Part; i++)
            {
                int frames = with.Count;
                for (int call = 0; call < Part; call++)
                {
                    Task<Response<Dictionary<string, string>>> answer = client.PostAsync<Dictionary<string, string>>("config", new Question());
                    while (!answer.IsCompleted)
                        with.Add(LiveHost.Frame());
                    if (answer.Result.Value?["Text"].Length != size * 1000)
                        throw new InvalidDataException(answer.Result.Error);
                }
                while (without.Count < with.Count)
                    without.Add(LiveHost.Frame());
            }
            Console.WriteLine($"frames during {Calls} calls of {size} KB: {LiveHost.Describe(with)}; without calls: {LiveHost.Describe(without)}");
        }
    }

    sealed class Question : ApiRequestBase
    {
        public string key = "main";
    }
}
