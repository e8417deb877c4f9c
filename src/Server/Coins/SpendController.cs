using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;
using static Tolvar.Shared.SpendCurrencyResponse;

namespace Mirevale.Server.Coins;

[ApiController, RequirePermission(PermissionType.Store_Purchase)]
public class SpendController(CoinLedger ledger) : ControllerBase
{
    [Transaction, HttpPost(ApiPaths.StoreSpend)]
    public SpendCurrencyResponse Spend(SpendCurrencyRequest request)
    {
        if (request.Currency != PlayerStats.Coins)
            return new(Outcome.UnknownCurrency);
        if (request.Amount <= 0)
            return CreateResponse(Outcome.InvalidAmount, ledger.GetBalance(User.GetPlayerId()));
        return ledger.ChangeBalance(User.GetPlayerId(), -request.Amount, request.SpendType ?? "", request.SpendId, request.Metadata) is { } left
            ? CreateResponse(Outcome.Success, left)
            : CreateResponse(Outcome.NotEnoughCurrency, ledger.GetBalance(User.GetPlayerId()));
    }

    static SpendCurrencyResponse CreateResponse(Outcome outcome, long coins) => new(outcome) { Currency = PlayerStats.Coins, NewAmount = coins };
}
