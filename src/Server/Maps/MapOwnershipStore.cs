using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;

namespace Mirevale.Server.Maps;

/// <summary>Tracks which players own which maps. Only owners can rate a map or, unless it is free, download it.</summary>
public sealed class MapOwnershipStore(SqliteConnection db, CoinLedger ledger, ScoreStore scores, TimeProvider time)
{
    public DownloadMapResponse.Outcome Download(int player, int map)
    {
        if (Find("id = @map", new { player, map }) is not { } row || row.Hidden && !row.IsOwned)
            return DownloadMapResponse.Outcome.MapIsNotFound;
        if (row.Price > 0 && !row.IsOwned)
            return DownloadMapResponse.Outcome.MapIsNotOwned;
        if (row.Creator == player)
            return DownloadMapResponse.Outcome.Success;   // don't count it, or creators could inflate their own download counts
        int isFirst = db.Execute("INSERT INTO owned (player, map, downloaded) VALUES (@player, @map, @now) ON CONFLICT DO UPDATE SET downloaded = @now WHERE downloaded IS NULL",
            new { player, map, now = time.GetUnixTime() });
        db.Execute("UPDATE maps SET downloads = downloads + @isFirst WHERE id = @map", new { isFirst, map });
        scores.Add(LeaderboardType.Downloads, row.Creator, isFirst);
        return DownloadMapResponse.Outcome.Success;
    }

    public RateMapResponse.Outcome Rate(int player, int map, int stars)
    {
        if (stars is < 1 or > 5)
            return RateMapResponse.Outcome.Error;
        if (Find("id = @map", new { player, map }) is not { } row)
            return RateMapResponse.Outcome.MapNotFound;
        if (row.Creator == player)
            return RateMapResponse.Outcome.SelfReview;
        if (!row.IsOwned)
            return RateMapResponse.Outcome.DoesNotOwnMap;
        if (row.Rating > 0)
            return RateMapResponse.Outcome.AlreadyRated;
        db.Execute("""
            UPDATE owned SET rated = @now, rating = @stars WHERE player = @player AND map = @map;
            UPDATE maps SET ratings = ratings + 1, stars = stars + @stars WHERE id = @map
            """, new { player, map, stars, now = time.GetUnixTime() });
        return RateMapResponse.Outcome.Success;
    }

    /// <param name="item">The store item's ID, which is the map's file ID.</param>
    public PurchaseStoreItemResponse Buy(int player, Guid item)
    {
        if (Find("file = @item", new { player, item = $"{item}" }) is not { Price: > 0, Hidden: false } row)
            return new(PurchaseStoreItemResponse.Outcome.ItemNotFound);
        if (row.IsOwned)
            return new(PurchaseStoreItemResponse.Outcome.AlreadyOwned) { NewCoinsAmount = ledger.GetBalance(player) };
        if (ledger.ChangeBalance(player, -row.Price, "Map", $"{row.Id}") is not { } left)
            return new(PurchaseStoreItemResponse.Outcome.NotEnoughCurrency);
        ledger.ChangeBalance(row.Creator, row.Price - GameUtils.CalculatePlatformCut(row.Price), "MapSold", $"{row.Id}");
        db.Execute("INSERT INTO owned (player, map) VALUES (@player, @Id); UPDATE maps SET purchases = purchases + 1 WHERE id = @Id", new { player, row.Id });
        return new(PurchaseStoreItemResponse.Outcome.Success) { NewCoinsAmount = left };
    }

    MapRow? Find(string condition, object values) => db.QuerySingleOrDefault<MapRow>(
        $"SELECT m.id, m.creator, m.price, m.hidden, o.rating, {MapQuery.IsOwned} AS isOwned FROM maps m LEFT JOIN owned o ON o.map = m.id AND o.player = @player WHERE m.{condition}", values);
}
