using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;

namespace Bench;

/// <summary>The real server in a process of its own, so that it can be killed, and costs the game nothing. Games in other processes are told of its door.</summary>
sealed class ServerBeside : IDisposable
{
    const string Host = "bench.invalid", Variable = "BENCH_DOOR";

    readonly Process _process;
    readonly string _folder, _door;

    public ServerBeside(string folder)
    {
        _folder = folder;
        _process = Process.Start(new ProcessStartInfo("dotnet", ["exec", Path.Combine(AppContext.BaseDirectory, "Mirevale.Server.dll"), "--private", folder]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        _door = _process.StandardOutput.ReadLine() ?? throw new InvalidDataException($"The server doesn't start. See {folder}");
    }

    /// <summary>The same bench, in a process that has only the game.</summary>
    public Process StartGame(string bench, string data) => Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Bench.dll"), bench.ToLowerInvariant()])
    {
        Environment = { [Variable] = _door, ["BENCH_DATA"] = data, ["mirevale_Server"] = $"http://{Host}" },
        RedirectStandardOutput = true,
    })!;

    /// <summary>In such a process, its player's folder. Null in all others.</summary>
    public static string? FindData()
    {
        Web.Doors[Host] = Task.FromResult(Environment.GetEnvironmentVariable(Variable));
        return Environment.GetEnvironmentVariable("BENCH_DATA");
    }

    public string FolderOf(int map) => Path.Combine(_folder, "Maps", $"{map}");

    public SqliteConnection OpenDatabase()
    {
        var db = new SqliteConnection($"Data Source={Path.Combine(_folder, "Server.db")};Pooling=false");
        db.Open();
        db.Execute("PRAGMA busy_timeout = 10000");
        return db;
    }

    public void Kill() => _process.Kill();

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
        Directory.Delete(Path.GetDirectoryName(_door)!, recursive: true);
    }
}
