using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

/// <summary>Publishes maps. A map isn't listed until all its files are saved, and only built-in maps change afterwards.</summary>
public sealed class Publisher(Database database, MapStorage mapStorage, TimeProvider time) : IDisposable
{
    const int MaxConcurrent = 8;

    /// <summary>Limits memory use, because each upload holds a package and its pictures in memory.</summary>
    readonly SemaphoreSlim _uploadSlots = new(MaxConcurrent);

    /// <param name="maxPerDay">The maximum number of maps the creator can publish per day, or null for no limit.</param>
    /// <returns>The outcome and the map's ID. The ID is 0 on failure, unless the map was already published.</returns>
    public async Task<(Outcome Outcome, int Map)> Publish(byte[] package, int creator, int? maxPerDay, CancellationToken cancellationToken)
    {
        await _uploadSlots.WaitAsync(cancellationToken);
        try
        {
            if (MapSubmission.Read(package, out Outcome refusal) is not { } submission)
                return (refusal, 0);
            using (SqliteConnection db = database.Open())
                if (CheckAllowed(db, submission.Meta.FileId, creator, maxPerDay) is var existing and not (Outcome.Success, _))
                    return existing;
            int map = await database.Write(static db => db.QuerySingle<int>("UPDATE sqlite_sequence SET seq = seq + 1 WHERE name = 'maps' RETURNING seq"), cancellationToken);
            long size = SaveFiles(submission, map, creator);
            (Outcome Outcome, int Map) listed = await database.Write(db => AddToCatalogue(db, submission, map, creator, size, maxPerDay), cancellationToken);
            if (listed.Outcome != Outcome.Success)
                mapStorage.Remove(map);
            return listed;
        }
        finally
        {
            _uploadSlots.Release();
        }
    }

    /// <summary>Replaces a built-in map with a newer version but keeps its ratings.</summary>
    public async Task Update(int map, int creator, byte[] package, CancellationToken cancellationToken)
    {
        if (MapSubmission.Read(package, out _) is not { } submission)
            return;
        long size = SaveFiles(submission, map, creator);
        await database.Write(db => db.Execute("UPDATE maps SET size = @size WHERE id = @map", new { map, size }), cancellationToken);
    }

    public void Dispose() => _uploadSlots.Dispose();

    /// <summary>Saves the map's files, including the metadata games need after downloading it. Returns the package size in bytes.</summary>
    long SaveFiles(MapSubmission submission, int map, int creator)
    {
        MetaModel meta = submission.Meta;
        (meta.OnlineId, meta.CreatorId, meta.IsPublished, meta.CanEdit, meta.IsImported) = (map, creator, true, false, false);
        (meta.PreviewImage, meta.Screenshots) = (null, null);
        using (SqliteConnection db = database.Open())
            meta.CreatorUsername = db.ExecuteScalar<string?>("SELECT name FROM players WHERE id = @creator", new { creator });
        return mapStorage.Save(map, new Dictionary<string, byte[]>(submission.Files) { [MapFiles.Meta] = MapFiles.Write(meta) });
    }

    /// <summary>Lists the map. Checks again whether that is allowed, in case the same map was uploaded twice simultaneously.</summary>
    (Outcome Outcome, int Map) AddToCatalogue(SqliteConnection db, MapSubmission submission, int map, int creator, long size, int? maxPerDay)
    {
        MetaModel meta = submission.Meta;
        if (CheckAllowed(db, meta.FileId, creator, maxPerDay) is var refusal and not (Outcome.Success, _))
            return refusal;
        db.Execute("""
            INSERT INTO maps (id, file, creator, created, name, description, words, tags, language, version, video, size, pictures, icon, price)
            VALUES (@map, @file, @creator, @now, @Name, @description, @words, @tags, @Lang, @GameVersion, @YouTubeUrl, @size, @Screenshots, @HasIcon, @PublishingPrice)
            """, new
        {
            map,
            file = $"{meta.FileId}",
            creator,
            now = time.GetUnixTime(),
            meta.Name,
            description = meta.Description ?? "",
            words = $"{meta.Name}\n{meta.Description}".ToLowerInvariant(),
            tags = ApiJson.Serialize(meta.Tags),
            meta.Lang,
            meta.GameVersion,
            meta.YouTubeUrl,
            size,
            submission.Screenshots,
            submission.HasIcon,
            meta.PublishingPrice,
        });
        return (Outcome.Success, map);
    }

    (Outcome Outcome, int Map) CheckAllowed(SqliteConnection db, Guid file, int creator, int? maxPerDay)
    {
        if (db.QuerySingleOrDefault<int?>("SELECT id FROM maps WHERE file = @file", new { file = $"{file}" }) is { } existing)
            return (Outcome.MapWithThisIdAlreadyExists, existing);
        long? today = Timestamps.FromDateTime(time.GetUtcNow().UtcDateTime.Date);
        int sinceMidnight = db.ExecuteScalar<int>("SELECT count(*) FROM maps WHERE creator = @creator AND created >= @today", new { creator, today });
        return (sinceMidnight >= maxPerDay ? Outcome.TooManyPublishMapRequests : Outcome.Success, 0);
    }
}
