using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Players;

namespace Mirevale.Server.Maps;

/// <summary>Lists published maps. Hidden maps stay visible to players who own them.</summary>
public sealed class MapCatalogue(SqliteConnection db, PlayerStore players, TimeProvider time)
{
    /// <summary>One page fills the screen, and nobody browses past the maximum.</summary>
    const int PageSize = 15, MaxResults = GameCommon.MaxListLength;

    const string FromClause = "FROM maps m LEFT JOIN owned o ON o.map = m.id AND o.player = @player";
    const string SelectClause = $"SELECT m.*, o.rating, {MapQuery.IsOwned} AS isOwned, (SELECT count(*) FROM comments c WHERE c.map = m.id AND NOT c.hidden) AS comments {FromClause}";

    /// <summary>Returns the requested maps in the same order, leaving out any the viewer can't see.</summary>
    public List<MapDto> Get(IReadOnlyList<int> maps, Viewer viewer)
    {
        Dictionary<int, MapDto> mapsById = Read($"{SelectClause} WHERE m.id IN @maps AND (NOT m.hidden OR {MapQuery.IsOwned})", new { player = viewer.Player, maps }, viewer).ToDictionary(static map => map.Id);
        return [.. maps.Distinct().Where(mapsById.ContainsKey).Select(map => mapsById[map])];
    }

    /// <summary>Returns a player's published maps, best first.</summary>
    public List<MapDto> GetByCreator(int creator, Viewer viewer) =>
        Read($"{SelectClause} WHERE m.creator = @creator AND (NOT m.hidden OR {MapQuery.IsOwned}) ORDER BY m.rank DESC, m.id LIMIT @most", new { player = viewer.Player, creator, most = MaxResults }, viewer);

    /// <summary>Returns a page of maps. If the page number is too high, returns the last page.</summary>
    public ListMapsResponse List(ListMapsRequest request, Viewer viewer)
    {
        var query = MapQuery.Create(request.RankingPreset, request.SearchArgs ?? new(), time);
        int total = db.ExecuteScalar<int>($"SELECT count(*) FROM (SELECT 1 {FromClause} WHERE {query.Where} LIMIT @most)", query.AddValues(new { player = viewer.Player, most = MaxResults }));
        int page = Math.Clamp(request.Page, 0, Math.Max(0, total - 1) / PageSize), start = page * PageSize;
        List<MapDto> maps = Read($"{SelectClause} {query.Join} WHERE {query.Where} ORDER BY {query.Order}, m.id LIMIT @size OFFSET @start", query.AddValues(new { start, size = Math.Min(PageSize, total - start) }), viewer);
        return new() { Maps = maps, PageData = new() { TotalResults = total, StartIndex = start, EndIndex = start + maps.Count - 1, PageSize = PageSize, PageIndex = page } };
    }

    List<MapDto> Read(string statement, object values, Viewer viewer)
    {
        var creators = new Dictionary<int, PlayerModel?>();
        return [.. db.Query<MapRow>(statement, values).Select(row =>
        {
            if (!creators.TryGetValue(row.Creator, out PlayerModel? creator))
                creators[row.Creator] = creator = players.GetPublicModel(row.Creator, new() { IncludeProfile = true });
            return row.ToModel(creator, viewer);
        })];
    }
}
