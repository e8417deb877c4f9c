using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Caching.Memory;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;

namespace Mirevale.Tests.Online.CloudSaves;

/// <summary>A backup of the server's data, which the host can restore after a failure.</summary>
sealed class ServerBackup : IDisposable
{
    readonly TestServer _server;
    readonly SqliteConnection _players = new("Data Source=:memory:");
    readonly Dictionary<string, byte[]> _saves;

    public ServerBackup(TestServer server)
    {
        _server = server;
        _players.Open();
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.BackupDatabase(_players);
        _saves = Saves.ToDictionary(static file => file, File.ReadAllBytes);
    }

    string[] Saves => Directory.GetFiles(Directory.CreateDirectory(_server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")).FullName);

    public void Restore()
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        _players.BackupDatabase(db);
        Array.ForEach(Saves, File.Delete);
        foreach ((string file, byte[] bytes) in _saves)
            File.WriteAllBytes(file, bytes);
        ((MemoryCache)_server.Services.GetRequiredService<IMemoryCache>()).Clear();   // as if the server had been restarted
    }

    public void Dispose() => _players.Dispose();
}
