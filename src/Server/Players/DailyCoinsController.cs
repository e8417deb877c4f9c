using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;
using Mirevale.Server.Inbox;

namespace Mirevale.Server.Players;

/// <summary>Pays out the daily coins. Each ad watched on the same day earns the next step.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class DailyCoinsController(SqliteConnection db, CoinLedger ledger, OverridableTextFiles files, InboxStore inbox, TimeProvider time, IHostEnvironment environment) : ControllerBase
{
    const string DailyCoins = "DailyCoins";

    [Transaction, HttpPost(ApiPaths.AdsTestRewarded)]
    public ActionResult<object> RewardAd(TestRewardedRequest request)
    {
        if (request.Currency == DailyCoins)
            PayNextStep();
        else if (request.Currency == PlayerStats.Coins && environment.IsDevelopment())
            inbox.AddReward(User.GetPlayerId(), new RewardCurrency(new(CurrencyType.Coins, Math.Abs(request.Amount))));
        else
            return Forbid();
        return new { };
    }

    void PayNextStep()
    {
        DailyCoinsStep[] steps = ApiJson.Deserialize<StoreConfig>(files.ReadText("Store.json"))?.DailyCoins?.Steps ?? [];
        var values = new { player = User.GetPlayerId(), today = GameUtils.GetCurrentDayIndex(time), last = steps.Length };
        int? claimedStep = db.QuerySingleOrDefault<int?>("""
            UPDATE players SET step = CASE WHEN day = @today THEN step + 1 ELSE 1 END, day = @today
            WHERE id = @player AND (day <> @today OR step < @last) RETURNING step
            """, values);
        if (claimedStep > 0 && claimedStep <= steps.Length)
            ledger.ChangeBalance(values.player, steps[claimedStep.Value - 1].Amount, DailyCoins);
    }
}
