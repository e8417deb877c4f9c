using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>Chooses the featured maps: one for the day, four for the week, the host's recommendations and the most popular in the player's language.</summary>
public sealed class FeaturedMaps(SqliteConnection db, TimeProvider time)
{
    /// <summary>The number of top-ranked maps that take turns being featured. No map is featured again until all the others have had their turn.</summary>
    const int PoolSize = 30;

    const int MinPopular = 3, MaxPopular = 4;

    static readonly (MapFeatureType Type, int Count, int Days)[] Rotations = [(MapFeatureType.Daily, 1, 1), (MapFeatureType.Weekly, 4, 7)];

    /// <summary>Chooses new maps if a new day or week has begun.</summary>
    public async Task ChooseMapsIfDue(Database database, CancellationToken cancellationToken)
    {
        if (!Rotations.All(rotation => GetCurrentMaps(rotation.Type).Any()))
            await database.Write(db, ChooseMaps, cancellationToken);
    }

    /// <summary>Chooses new maps for the day or week if there are none yet, starting with those that were featured longest ago.</summary>
    int ChooseMaps() => Rotations.Where(rotation => !GetCurrentMaps(rotation.Type).Any()).Sum(rotation => db.Execute("""
        INSERT INTO features SELECT @type, @day, b.id FROM (SELECT id, rank FROM maps WHERE NOT hidden ORDER BY rank DESC, id LIMIT @PoolSize) b
        ORDER BY (SELECT max(day + (type = @type) * (@Days - 1)) FROM features WHERE map = b.id), b.rank DESC, b.id LIMIT @Count
        ON CONFLICT DO NOTHING
        """, new { type = rotation.Type, day = GetFirstDay(rotation.Type), rotation.Count, rotation.Days, PoolSize }));

    public void Add(MapFeatureType type, int map) => db.Execute("INSERT INTO features VALUES (@type, @day, @map) ON CONFLICT DO NOTHING", new { type, day = GetFirstDay(type), map });

    /// <summary>Adds a map to the host's recommendations. Returns false if it doesn't exist or is hidden.</summary>
    public bool Recommend(int map)
    {
        if (!db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM maps WHERE id = @map AND NOT hidden)", new { map }))
            return false;
        Add(MapFeatureType.WeRecommend, map);
        return true;
    }

    /// <summary>Discards the current selection so that new maps can be chosen.</summary>
    public void Clear(MapFeatureType type) => db.Execute("DELETE FROM features WHERE type = @type AND day = @day", new { type, day = GetFirstDay(type) });

    public IEnumerable<int> GetCurrentMaps(MapFeatureType type) =>
        db.Query<int>("SELECT m.id FROM features f JOIN maps m ON m.id = f.map WHERE f.type = @type AND f.day = @day AND NOT m.hidden ORDER BY m.id", new { type, day = GetFirstDay(type) });

    /// <summary>Returns the most popular maps in a language, or none if there are too few.</summary>
    public IEnumerable<int> GetPopularMaps(string language) =>
        db.Query<int>("SELECT id FROM maps WHERE language = @language AND NOT hidden ORDER BY rank DESC, id LIMIT @MaxPopular", new { language, MaxPopular }).ToList() is { Count: >= MinPopular } popular ? popular : [];

    int GetFirstDay(MapFeatureType type) => type switch
    {
        MapFeatureType.Daily => GameUtils.GetCurrentDayIndex(time),
        MapFeatureType.Weekly => time.GetWeekStart(),
        _ => 0,
    };
}
