using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Core;

public class DatabaseTests
{
    /// <summary>The copy knows what there was at the last start, or later.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(1, false, "Server.db")]
    [InlineData(2, true, "Server.db")]
    [InlineData(0, false, "Server.db", "Server.copy.db")]
    public void A_damaged_file_gives_way_to_its_copy(int players, bool isCopiedLater, params string[] damaged)
    {
        string path = Directory.CreateTempSubdirectory().FullName;
        var numbers = new HashSet<int>();
        Assert.Equal(1, InvitePlayer());
        Assert.Equal(2, InvitePlayer());
        foreach (string name in damaged)
            using (FileStream file = File.OpenWrite(Path.Combine(path, name)))
                file.SetLength(file.Length / 2);
        TextWriter window = Console.Error;
        using var shown = new StringWriter();
        Console.SetError(shown);
        try
        {
            Assert.Equal(players + 1, InvitePlayer());
        }
        finally
        {
            Console.SetError(window);
        }
        Assert.Equal(damaged.Length > 0, Directory.GetFiles(path, "Server.db.damaged-*").Any($"{shown}".Contains));
        Directory.Delete(path, recursive: true);

        int InvitePlayer()
        {
            using ServerFolder folder = ServerFolder.Claim(path, default).GetAwaiter().GetResult();
            using var database = new Database(folder);
            using SqliteConnection db = database.Open();
            Assert.True(numbers.Add(db.QuerySingle<int>("INSERT INTO players (role, created) VALUES (2, 0) RETURNING id")) || players == 0);   // somebody has a token with each
            Assert.True(!isCopiedLater || DatabaseFile.TryBackUp(folder));
            return db.ExecuteScalar<int>("SELECT count(*) FROM players WHERE role = 2");
        }
    }

    [Fact]
    public void One_that_was_set_back_finds_the_newest_save_all_the_same()
    {
        using var server = new TestServer();
        using Visitor player = Visitor.Player(server);
        using (var http = new HttpClient())
        using (HttpResponseMessage taken = http.Send(new(HttpMethod.Put, player.Ask<CloudSavePushResponse>(ApiPaths.CloudSavePush).PresignUploadUrl) { Content = new ByteArrayContent([7]) }))
            Assert.True(taken.IsSuccessStatusCode);
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE saves SET time = 1");

        var newest = player.Ask<CloudSavePullResponse>(ApiPaths.CloudSavePull);
        Assert.Equal([7], player.Load(newest.PresignedDownloadUrl!));
        Assert.Equal(CloudSavePushResponse.Outcome.Success, player.Ask<CloudSavePushResponse>(ApiPaths.CloudSavePush, new CloudSavePushRequest { BuildsOn = newest.SaveTime, IsLast = true }).Type);
    }
}
