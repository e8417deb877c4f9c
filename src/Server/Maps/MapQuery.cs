using Dapper;
using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

/// <summary>Which maps a list shows, and in which order. Equals stand in the order of their publishing.</summary>
sealed class MapQuery
{
    /// <summary>Theirs are the maps that somebody has made, bought or downloaded.</summary>
    public const string IsTheirs = "(o.map IS NOT NULL OR m.creator = @player)";

    const string Visible = "NOT m.hidden";

    /// <summary>The sign keeps the database from going through all there ever was for the sake of its order.</summary>
    const string Lately = "LEFT JOIN (SELECT map, count(*) AS count{0} FROM owned WHERE {1} > @week GROUP BY +map) w ON w.map = m.id";

    readonly DynamicParameters _values = new();

    MapQuery(string order, string where = Visible, string join = "") => (Where, Order, Join) = (where, order, join);

    public string Where { get; private set; }
    public string Order { get; }
    public string Join { get; }

    public static MapQuery Of(MapRankingType ranking, MapSearchArgs args, TimeProvider time)
    {
        MapQuery query = ranking switch
        {
            MapRankingType.Trending => new("coalesce(w.count, 0) DESC, m.rank DESC", join: string.Format(Lately, "", "downloaded")),
            MapRankingType.BestWeek => new("(17.5 + coalesce(w.stars, 0)) / (5 + coalesce(w.count, 0)) DESC", join: string.Format(Lately, ", sum(rating) AS stars", "rated")),
            MapRankingType.BestAll => new("m.rank DESC"),
            MapRankingType.Recent => new("m.created DESC"),
            MapRankingType.Owned => new("m.created DESC", IsTheirs),
            MapRankingType.Featured => new("m.rank DESC", $"{Visible} AND m.id IN (SELECT map FROM features)"),
            _ => Search(args, time),
        };
        query._values.Add("week", time.Before(TimeSpan.FromDays(7)));
        return query;
    }

    /// <summary>With what else the statement names.</summary>
    public DynamicParameters With(object more)
    {
        _values.AddDynamicParams(more);
        return _values;
    }

    static MapQuery Search(MapSearchArgs args, TimeProvider time)
    {
        string column = args.Sort switch
        {
            MapSortStrategy.AvgRating => "CAST(m.stars AS REAL) / max(m.ratings, 1)",
            MapSortStrategy.CreatedAt => "m.created",
            MapSortStrategy.DownloadCount => "m.downloads",
            MapSortStrategy.Price => "m.price",
            _ => "m.rank",
        };
        var query = new MapQuery(args.SortDirection == SortDirection.Ascending ? column : $"{column} DESC", args.IsOwned ? IsTheirs : Visible);
        if (!string.IsNullOrEmpty(args.SearchString))
            query.Demand("instr(m.words, @words) > 0", "words", args.SearchString.Trim().ToLowerInvariant());
        if (args.CreatorId is { } creator)
            query.Demand("m.creator = @creator", "creator", creator);
        if (!string.IsNullOrEmpty(args.Lang))
            query.Demand("m.language IN (@language, '')", "language", args.Lang);   // '' speaks all
        if (Days(args.SearchPeriod) is { } days)
            query.Demand("m.created > @since", "since", time.Before(TimeSpan.FromDays(days)));
        if (args.CreateDate_Min is { } from)
            query.Demand("m.created >= @from", "from", Times.FromDate(from)!);
        if (args.CreateDate_Max is { } until)
            query.Demand("m.created <= @until", "until", Times.FromDate(until)!);
        foreach ((int i, string tag) in (args.Tags ?? []).Take(GameCommon.MaxTagsPerMap).Index())
            query.Demand($"instr(m.tags, @tag{i}) > 0", $"tag{i}", $"\"{tag}\"");
        return query;
    }

    void Demand(string condition, string name, object value)
    {
        Where += $" AND {condition}";
        _values.Add(name, value);
    }

    static int? Days(SearchPeriod period) => period switch
    {
        SearchPeriod.Today => 1,
        SearchPeriod.Week => 7,
        SearchPeriod.Month => 30,
        SearchPeriod.Year => 365,
        _ => null,
    };
}
