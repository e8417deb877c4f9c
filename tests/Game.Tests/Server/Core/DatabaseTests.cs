using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Core;

public class DatabaseTests
{
    /// <summary>The backup was made when the server last started, or later.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(1, false, "Server.db")]
    [InlineData(2, true, "Server.db")]
    [InlineData(0, false, "Server.db", "Server.copy.db")]
    public void A_damaged_database_is_replaced_by_its_backup(int recoveredPlayers, bool hasLaterBackup, params string[] damaged)
    {
        string path = Directory.CreateTempSubdirectory().FullName;
        var usedIds = new HashSet<int>();
        Assert.Equal(1, AddPlayer());
        Assert.Equal(2, AddPlayer());
        foreach (string name in damaged)
            using (FileStream file = File.OpenWrite(Path.Combine(path, name)))
                file.SetLength(file.Length / 2);
        TextWriter previousError = Console.Error;
        using var output = new StringWriter();
        Console.SetError(output);
        try
        {
            Assert.Equal(recoveredPlayers + 1, AddPlayer());
        }
        finally
        {
            Console.SetError(previousError);
        }
        Assert.Equal(damaged.Length > 0, Directory.GetFiles(path, "Server.db.damaged-*").Any($"{output}".Contains));
        Directory.Delete(path, recursive: true);

        int AddPlayer()
        {
            using ServerFolder folder = ServerFolder.Claim(path, default).GetAwaiter().GetResult();
            using var database = new Database(folder);
            using SqliteConnection db = database.Open();
            Assert.True(usedIds.Add(db.QuerySingle<int>("INSERT INTO players (role, created) VALUES (2, 0) RETURNING id")) || recoveredPlayers == 0);   // IDs must not be reused, because players still have tokens with the old ones
            Assert.True(!hasLaterBackup || DatabaseFile.TryBackUp(folder));
            return db.ExecuteScalar<int>("SELECT count(*) FROM players WHERE role = 2");
        }
    }

    /// <summary>With a new key, the server would give everyone a new account.</summary>
    [Theory]
    [InlineData("Server.db")]
    [InlineData("Server.copy.db")]
    public async Task A_database_restored_without_its_key_stops_the_server(string file)
    {
        string path = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllBytes(Path.Combine(path, file), []);
        Assert.StartsWith(Path.Combine(path, "Key"), (await Assert.ThrowsAsync<HostException>(() => ServerFolder.Claim(path, default))).Message);
        Directory.Delete(path, recursive: true);
    }

    [Fact]
    public void A_restored_database_still_finds_the_newest_save()
    {
        using var server = new TestServer();
        using TestClient player = TestClient.SignIn(server);
        using (var http = new HttpClient())
        using (HttpResponseMessage response = http.Send(new(HttpMethod.Put, player.Post<CloudSavePushResponse>(ApiPaths.CloudSavePush).PresignUploadUrl) { Content = new ByteArrayContent([7]) }))
            Assert.True(response.IsSuccessStatusCode);
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE saves SET time = 1");

        var newest = player.Post<CloudSavePullResponse>(ApiPaths.CloudSavePull);
        Assert.Equal([7], player.Download(newest.PresignedDownloadUrl!));
        Assert.Equal(CloudSavePushResponse.Outcome.Success, player.Post<CloudSavePushResponse>(ApiPaths.CloudSavePush, new CloudSavePushRequest { BuildsOn = newest.SaveTime, IsLast = true }).Type);
    }
}
