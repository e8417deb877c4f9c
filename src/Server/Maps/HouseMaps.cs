using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.House;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Players;

namespace Mirevale.Server.Maps;

/// <summary>Publishes the maps that come with the server, each once. A newer version takes the place of the former, whose votes it keeps.</summary>
public sealed class HouseMaps(Database database, Publisher publisher, MapShelf shelf, TimeProvider time, ILogger<HouseMaps> log) : BackgroundService
{
    protected override async Task ExecuteAsync(CancellationToken end)
    {
        try
        {
            await PublishAll(end);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)   // a service that fails would end the server
        {
            log.LogError("The maps that come with the server can't be published: {Why}", e.Message);
        }
    }

    async Task PublishAll(CancellationToken end)
    {
        Dictionary<string, MapRow> known;
        using (SqliteConnection db = database.Open())
            known = db.Query<MapRow>("SELECT id, file, creator FROM maps").ToDictionary(static map => map.File);
        DateTime now = time.GetUtcNow().UtcDateTime;
        foreach (HouseMap map in HouseMap.All)
            if (known.GetValueOrDefault($"{map.FileId}") is { } row && map.Bake(now) is var newest && IsFormer(row.Id, newest))
                await publisher.Renew(row.Id, row.Creator, newest, end);
        HouseMap[] missing = [.. HouseMap.All.Where(map => !known.ContainsKey($"{map.FileId}"))];
        if (missing.Length == 0)
            return;
        int account = await database.Write(Account, end);
        foreach (HouseMap map in missing)
            if (await publisher.Publish(map.Bake(now), account, mostPerDay: null, end) is var (outcome, number) && outcome == PublishMapResponse.Outcome.Success)
                await database.Write(db => Introduce(db, map, number), CancellationToken.None);   // another start would not come back to it
            else
                log.LogError("The map {Name} can't be published: {Why}", map.In("en").Name, outcome);
    }

    /// <summary>Not if the host has put one there that he has built on.</summary>
    bool IsFormer(int map, byte[] newest)
    {
        try
        {
            Dictionary<string, byte[]> there = MapPackage.Unpack(File.ReadAllBytes(shelf.Package(map))), files = MapPackage.Unpack(newest);
            MetaModel meta = MapPackage.MetaOf(there);
            return meta.LastEditDate <= meta.CreationDate && !new[] { MapFiles.Config, MapFiles.Content }.All(name => there[name].AsSpan().SequenceEqual(files[name]));
        }
        catch (Exception)   // it is missing, or damaged
        {
            return true;
        }
    }

    /// <summary>The one who signs for the server. A player may have taken his name before.</summary>
    int Account(SqliteConnection db)
    {
        if (db.QuerySingleOrDefault<int?>("SELECT player FROM logins WHERE provider = @Provider", new { OwnAccount.Provider }) is { } known)
            return known;
        int account = new PlayerStore(db, new Purse(db, new Scores(db, time), time), time).Create(OwnAccount.Provider, []);
        db.Execute("UPDATE OR IGNORE players SET name = @GameNameShort WHERE id = @account", new { GameCommon.GameNameShort, account });
        return account;
    }

    /// <summary>It is found by its name in each language, and has a hint below it.</summary>
    bool Introduce(SqliteConnection db, HouseMap map, int number)
    {
        string words = string.Join('\n', map.Texts.Values.Select(static text => $"{text.Name}\n{text.Description}")).ToLowerInvariant();
        db.Execute("UPDATE maps SET words = @words WHERE id = @number", new { words, number });
        db.Execute("INSERT INTO comments (map, player, time, text) SELECT id, creator, created, @Comment FROM maps WHERE id = @number", new { map.In("en").Comment, number });
        var featurings = new Featurings(db, time);
        featurings.Forget(MapFeatureType.Weekly);   // somebody may have asked when there were fewer
        foreach (MapFeatureType feature in map.Features)
        {
            if (feature == MapFeatureType.Daily)
                featurings.Forget(feature);
            featurings.Add(feature, number);
        }
        return true;
    }
}
