using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Players;

namespace Mirevale.Server.Maps;

/// <summary>Publishes the maps that ship with the server. When a newer server updates a map, the map keeps its ratings.</summary>
public sealed class BuiltInMapPublisher(Database database, Publisher publisher, MapStorage mapStorage, TimeProvider time, ILogger<BuiltInMapPublisher> log) : BackgroundService
{
    protected override async Task ExecuteAsync(CancellationToken cancellationToken)
    {
        try
        {
            await PublishAll(cancellationToken);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)   // an exception here would stop the server
        {
            log.LogError("Publishing the built-in maps failed: {Error}", e.Message);
        }
    }

    async Task PublishAll(CancellationToken cancellationToken)
    {
        Dictionary<string, MapRow> existing;
        using (SqliteConnection db = database.Open())
            existing = db.Query<MapRow>("SELECT id, file, creator FROM maps").ToDictionary(static map => map.File);
        DateTime now = time.GetUtcNow().UtcDateTime;
        foreach (BuiltInMap map in BuiltInMap.All)
            if (existing.GetValueOrDefault($"{map.FileId}") is { } row && map.CreatePackage(now) is var newestPackage && IsOutdated(row.Id, newestPackage))
                await publisher.Update(row.Id, row.Creator, newestPackage, cancellationToken);
        BuiltInMap[] missing = [.. BuiltInMap.All.Where(map => !existing.ContainsKey($"{map.FileId}"))];
        if (missing.Length == 0)
            return;
        int account = await database.Write(GetOrCreateAccount, cancellationToken);
        foreach (BuiltInMap map in missing)
            if (await publisher.Publish(map.CreatePackage(now), account, maxPerDay: null, cancellationToken) is var (outcome, number) && outcome == PublishMapResponse.Outcome.Success)
                await database.Write(db => CompleteListing(db, map, number), CancellationToken.None);   // not cancellable, because the next start would skip this map
            else
                log.LogError("Publishing the built-in map {Name} failed: {Outcome}", map.GetText("en").Name, outcome);
    }

    /// <summary>Returns whether to replace the published map with the newest version. Maps the host has edited are left alone.</summary>
    bool IsOutdated(int map, byte[] newestPackage)
    {
        try
        {
            Dictionary<string, byte[]> published = MapPackage.Unpack(File.ReadAllBytes(mapStorage.GetPackagePath(map))), current = MapPackage.Unpack(newestPackage);
            MetaModel meta = MapPackage.ReadMeta(published);
            return meta.LastEditDate <= meta.CreationDate && !new[] { MapFiles.Config, MapFiles.Content }.All(name => published[name].AsSpan().SequenceEqual(current[name]));
        }
        catch (Exception)   // the published package is missing or damaged
        {
            return true;
        }
    }

    /// <summary>Returns the server's own account, creating it if necessary. The account is named after the game, unless a player has already taken that name.</summary>
    int GetOrCreateAccount(SqliteConnection db)
    {
        if (db.QuerySingleOrDefault<int?>("SELECT player FROM logins WHERE provider = @Provider", new { ServerAccount.Provider }) is { } existing)
            return existing;
        int account = new PlayerStore(db, new CoinLedger(db, new ScoreStore(db, time), time), time).Create(ServerAccount.Provider, []);
        db.Execute("UPDATE OR IGNORE players SET name = @GameNameShort WHERE id = @account", new { GameCommon.GameNameShort, account });
        return account;
    }

    /// <summary>Makes a new map searchable in every language, posts its comment and features it.</summary>
    bool CompleteListing(SqliteConnection db, BuiltInMap map, int number)
    {
        string words = string.Join('\n', map.Texts.Values.Select(static text => $"{text.Name}\n{text.Description}")).ToLowerInvariant();
        db.Execute("UPDATE maps SET words = @words WHERE id = @number", new { words, number });
        db.Execute("INSERT INTO comments (map, player, time, text) SELECT id, creator, created, @Comment FROM maps WHERE id = @number", new { map.GetText("en").Comment, number });
        var featuredMaps = new FeaturedMaps(db, time);
        featuredMaps.Clear(MapFeatureType.Weekly);   // choose this week's maps again, because there are now more to choose from
        foreach (MapFeatureType feature in map.Features)
        {
            if (feature == MapFeatureType.Daily)
                featuredMaps.Clear(feature);
            featuredMaps.Add(feature, number);
        }
        return true;
    }
}
