using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;
using static Tolvar.Shared.SpendCurrencyResponse;

namespace Mirevale.Server.Coins;

[ApiController, Needs(PermissionType.Store_Purchase)]
public class SpendController(Purse purse) : ControllerBase
{
    [Changes, HttpPost(ApiPaths.StoreSpend)]
    public SpendCurrencyResponse Spend(SpendCurrencyRequest request)
    {
        if (request.Currency != PlayerStats.Coins)
            return new(Outcome.UnknownCurrency);
        if (request.Amount <= 0)
            return Answer(Outcome.InvalidAmount, purse.Balance(User.Player()));
        return purse.Move(User.Player(), -request.Amount, request.SpendType ?? "", request.SpendId, request.Metadata) is { } left
            ? Answer(Outcome.Success, left)
            : Answer(Outcome.NotEnoughCurrency, purse.Balance(User.Player()));
    }

    static SpendCurrencyResponse Answer(Outcome outcome, long coins) => new(outcome) { Currency = PlayerStats.Coins, NewAmount = coins };
}
