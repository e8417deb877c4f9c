using Korvo.Stats;
using Mirevale.Economy.Currencies;
using Mirevale.Progression.Statistics;

namespace Mirevale.Economy;

/// <summary>The one owner of what the player has of each currency. Whatever he pays and gains goes through it.</summary>
public partial class EconomyManager : Component
{
    public static EconomyManager Inst;

    readonly EngineLogger _log = new("EconomyManager");

    /// <summary>Gives copies of the balance before and after. Equal ones ask for the present balance to be shown as it is.</summary>
    public readonly Signal<CurrencyChangedEvent> OnCurrencyChanged = new();

    public void Init() => Inst = this;

    /// <summary>The saved balance itself.</summary>
    public Currency Get(CurrencyType type)
    {
        List<Currency> currencies = Game.Data.Inventory.Currencies;
        Currency? currency = currencies.Find(currency => currency.Type == type);
        if (currency == null)
            currencies.Add(currency = new(type, 0));
        return currency;
    }

    public void Set(Currency currency, CurrencyChangedArgs? args = null)
    {
        Currency balance = Get(currency.Type);
        Currency prev = balance.Copy();
        balance.Amount = currency.Amount;
        if (prev.Amount == balance.Amount)
            return;
        InvokeOnCurerncyChanged(prev, balance.Copy(), args ?? new());
        if (currency.Type == CurrencyType.Money)
            CountMoney(currency.Amount - prev.Amount);
    }

    public void Add(Currency currency, CurrencyChangedArgs? args = null) => Set(new(currency.Type, (int)Math.Min((long)Get(currency.Type).Amount + currency.Amount, int.MaxValue)), args);

    public void Withdraw(Currency currency) => Add(new(currency.Type, -currency.Amount));

    /// <summary>Everybody, not only the new subscriber, is told the balance that is asked for.</summary>
    public void Subscribe(CurrencyChangedEvent callback, CurrencyType currencyToInvokeOnSubscribe)
    {
        OnCurrencyChanged.Add(callback);
        if (currencyToInvokeOnSubscribe == CurrencyType.None)
            return;
        List<Currency> balances = currencyToInvokeOnSubscribe == CurrencyType.All ? [.. Game.Data.Inventory.Currencies] : [Get(currencyToInvokeOnSubscribe)];
        foreach (Currency balance in balances)
            InvokeOnCurerncyChanged(balance, balance, new());
    }

    public void Unsubscribe(CurrencyChangedEvent callback) => OnCurrencyChanged.Remove(callback);

    /// <summary>Tells of a change without making it: counters follow what flies to them.</summary>
    public void InvokeOnCurerncyChanged(Currency prev, Currency next, CurrencyChangedArgs args) => OnCurrencyChanged.Handlers?.Invoke(prev, next, args);

    static void CountMoney(int change) => StatManager.Instance.AddStat(change > 0 ? EStat.MoneyEarn : EStat.MoneySpend, Math.Abs(change));
}
