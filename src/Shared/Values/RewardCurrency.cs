namespace Tolvar.Shared;

public class RewardCurrency() : Reward(RewardType.Currency)
{
    public CurrencyType CurrencyType;
    public int Amount;
    public int Tier = -1;

    public RewardCurrency(Currency currency) : this()
    {
        CurrencyType = currency.Type;
        Amount = currency.Amount;
    }

    public Currency ToCurrency() => new(CurrencyType, Amount);

    public override string ToString() => $"[Reward/Currency] Type:{CurrencyType} Amount:{Amount}";
}
