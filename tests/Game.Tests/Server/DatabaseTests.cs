using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;

namespace Mirevale.Tests.Server;

public class DatabaseTests
{
    /// <summary>The copy knows what there was at the last start.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(1, "Server.db")]
    [InlineData(0, "Server.db", "Server.copy.db")]
    public void A_damaged_file_gives_way_to_its_copy(int players, params string[] damaged)
    {
        string path = Directory.CreateTempSubdirectory().FullName;
        Assert.Equal(1, InvitePlayer());
        Assert.Equal(2, InvitePlayer());
        foreach (string name in damaged)
            using (FileStream file = File.OpenWrite(Path.Combine(path, name)))
                file.SetLength(file.Length / 2);
        Assert.Equal(players + 1, InvitePlayer());
        Directory.Delete(path, recursive: true);

        int InvitePlayer()
        {
            using ServerFolder folder = ServerFolder.Claim(path, default).GetAwaiter().GetResult();
            using var database = new Database(folder);
            using SqliteConnection db = database.Open();
            return db.ExecuteScalar<int>("INSERT INTO players (role, created) VALUES (2, 0); SELECT count(*) FROM players WHERE role = 2");
        }
    }
}
