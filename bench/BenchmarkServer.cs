using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Bench;

/// <summary>Runs the real server in a separate process, where it can be killed and doesn't slow down the game.</summary>
sealed class BenchmarkServer : IDisposable
{
    readonly Process _process;
    readonly string _folder, _socketPath;

    public BenchmarkServer(string folder)
    {
        _folder = folder;
        _process = Process.Start(new ProcessStartInfo("dotnet", ["exec", Path.Combine(AppContext.BaseDirectory, "Mirevale.Server.dll"), "--private", folder]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        _socketPath = _process.StandardOutput.ReadLine() ?? throw new InvalidDataException($"The server doesn't start. See {folder}");
    }

    public Process StartGame(IBenchmark benchmark, string data) => BenchmarkGame.Start(benchmark, data, _socketPath);

    public string GetMapFolder(int map) => Path.Combine(_folder, "Maps", $"{map}");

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
        Directory.Delete(Path.GetDirectoryName(_socketPath)!, recursive: true);
    }
}
