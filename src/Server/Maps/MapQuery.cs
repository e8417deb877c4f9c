using Dapper;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>The SQL filter and sort order for a list of maps.</summary>
sealed class MapQuery
{
    /// <summary>Matches maps the player has made, bought or downloaded.</summary>
    public const string IsOwned = "(o.map IS NOT NULL OR m.creator = @player)";

    const string IsVisible = "NOT m.hidden";

    /// <summary>Counts recent downloads or ratings. The '+' stops SQLite from scanning the whole table in index order.</summary>
    const string JoinRecentOwners = "LEFT JOIN (SELECT map, count(*) AS count{0} FROM owned WHERE {1} > @week GROUP BY +map) w ON w.map = m.id";

    readonly DynamicParameters _values = new();

    MapQuery(string order, string where = IsVisible, string join = "") => (Where, Order, Join) = (where, order, join);

    public string Where { get; private set; }
    public string Order { get; }
    public string Join { get; }

    public static MapQuery Create(MapRankingType ranking, MapSearchArgs args, TimeProvider time)
    {
        MapQuery query = ranking switch
        {
            MapRankingType.Trending => new("coalesce(w.count, 0) DESC, m.rank DESC", join: string.Format(JoinRecentOwners, "", "downloaded")),
            MapRankingType.BestWeek => new("(17.5 + coalesce(w.stars, 0)) / (5 + coalesce(w.count, 0)) DESC", join: string.Format(JoinRecentOwners, ", sum(rating) AS stars", "rated")),
            MapRankingType.BestAll => new("m.rank DESC"),
            MapRankingType.Recent => new("m.created DESC"),
            MapRankingType.Owned => new("m.created DESC", IsOwned),
            MapRankingType.Featured => new("m.rank DESC", $"{IsVisible} AND m.id IN (SELECT map FROM features)"),
            _ => CreateSearch(args, time),
        };
        query._values.Add("week", time.GetUnixTimeAgo(TimeSpan.FromDays(7)));
        return query;
    }

    /// <summary>Adds the rest of the statement's parameters and returns the complete set.</summary>
    public DynamicParameters AddValues(object values)
    {
        _values.AddDynamicParams(values);
        return _values;
    }

    static MapQuery CreateSearch(MapSearchArgs args, TimeProvider time)
    {
        string column = args.Sort switch
        {
            MapSortStrategy.AvgRating => "CAST(m.stars AS REAL) / max(m.ratings, 1)",
            MapSortStrategy.CreatedAt => "m.created",
            MapSortStrategy.DownloadCount => "m.downloads",
            MapSortStrategy.Price => "m.price",
            _ => "m.rank",
        };
        var query = new MapQuery(args.SortDirection == SortDirection.Ascending ? column : $"{column} DESC", args.IsOwned ? IsOwned : IsVisible);
        if (!string.IsNullOrEmpty(args.SearchString))
            query.AddCondition("instr(m.words, @words) > 0", "words", args.SearchString.Trim().ToLowerInvariant());
        if (args.CreatorId is { } creator)
            query.AddCondition("m.creator = @creator", "creator", creator);
        if (!string.IsNullOrEmpty(args.Lang))
            query.AddCondition("m.language IN (@language, '')", "language", args.Lang);   // '' means all languages
        if (GetDays(args.SearchPeriod) is { } days)
            query.AddCondition("m.created > @since", "since", time.GetUnixTimeAgo(TimeSpan.FromDays(days)));
        if (args.CreateDate_Min is { } from)
            query.AddCondition("m.created >= @from", "from", Timestamps.FromDateTime(from)!);
        if (args.CreateDate_Max is { } until)
            query.AddCondition("m.created <= @until", "until", Timestamps.FromDateTime(until)!);
        foreach ((int i, string tag) in (args.Tags ?? []).Take(GameCommon.MaxTagsPerMap).Index())
            query.AddCondition($"instr(m.tags, @tag{i}) > 0", $"tag{i}", $"\"{tag}\"");
        return query;
    }

    void AddCondition(string condition, string name, object value)
    {
        Where += $" AND {condition}";
        _values.Add(name, value);
    }

    static int? GetDays(SearchPeriod period) => period switch
    {
        SearchPeriod.Today => 1,
        SearchPeriod.Week => 7,
        SearchPeriod.Month => 30,
        SearchPeriod.Year => 365,
        _ => null,
    };
}
