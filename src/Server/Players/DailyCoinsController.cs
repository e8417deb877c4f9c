using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.House;
using Mirevale.Server.Inbox;

namespace Mirevale.Server.Players;

/// <summary>Each film of a day earns the next step of coins.</summary>
[ApiController, Needs(PermissionType.Player_Common)]
public class DailyCoinsController(SqliteConnection db, Purse purse, ServedFiles files, Letterbox letters, TimeProvider time, IHostEnvironment environment) : ControllerBase
{
    const string Daily = "DailyCoins";

    [Changes, HttpPost(ApiPaths.AdsTestRewarded)]
    public ActionResult<object> Earn(TestRewardedRequest request)
    {
        if (request.Currency == Daily)
            NextStep();
        else if (request.Currency == PlayerStats.Coins && environment.IsDevelopment())
            letters.Give(User.Player(), new RewardCurrency(new(CurrencyType.Coins, Math.Abs(request.Amount))));
        else
            return Forbid();
        return new { };
    }

    void NextStep()
    {
        DailyCoinsStep[] steps = Wire.Read<StoreConfig>(files.Text("Store.json"))?.DailyCoins?.Steps ?? [];
        var now = new { player = User.Player(), today = GameUtils.GetCurrentDayIndex(time), last = steps.Length };
        int? taken = db.QuerySingleOrDefault<int?>("""
            UPDATE players SET step = CASE WHEN day = @today THEN step + 1 ELSE 1 END, day = @today
            WHERE id = @player AND (day <> @today OR step < @last) RETURNING step
            """, now);
        if (taken > 0 && taken <= steps.Length)
            purse.Move(now.player, steps[taken.Value - 1].Amount, Daily);
    }
}
