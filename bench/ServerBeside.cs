using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Bench;

/// <summary>The real server in a process of its own, so that it can be killed, and costs the game nothing.</summary>
sealed class ServerBeside : IDisposable
{
    readonly Process _process;
    readonly string _folder, _door;

    public ServerBeside(string folder)
    {
        _folder = folder;
        _process = Process.Start(new ProcessStartInfo("dotnet", ["exec", Path.Combine(AppContext.BaseDirectory, "Mirevale.Server.dll"), "--private", folder]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        _door = _process.StandardOutput.ReadLine() ?? throw new InvalidDataException($"The server doesn't start. See {folder}");
    }

    public Process StartGame(IBench bench, string data) => GameBeside.Start(bench, data, _door);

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
