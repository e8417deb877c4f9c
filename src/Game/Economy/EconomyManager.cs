using Korvo.Stats;
using Mirevale.Economy.Currencies;
using Mirevale.Progression.Statistics;

namespace Mirevale.Economy;

/// <summary>Manages the player's balances. All payments and rewards go through this class.</summary>
public partial class EconomyManager : Component
{
    public static EconomyManager Inst;

    readonly EngineLogger _log = new("EconomyManager");

    /// <summary>Raised with copies of the old and new balance. If they are equal, displays should update without an animation.</summary>
    public readonly Signal<CurrencyChangedEvent> OnCurrencyChanged = new();

    public void Init() => Inst = this;

    /// <summary>Returns the player's balance in a currency. This is the saved object itself, not a copy.</summary>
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
            RecordMoneyChange(currency.Amount - prev.Amount);
    }

    public void Add(Currency currency, CurrencyChangedArgs? args = null) => Set(new(currency.Type, (int)Math.Min((long)Get(currency.Type).Amount + currency.Amount, int.MaxValue)), args);

    public void Withdraw(Currency currency) => Add(new(currency.Type, -currency.Amount));

    /// <summary>Adds a handler to <see cref="OnCurrencyChanged"/> and raises the event for the given currency. This notifies all handlers, not just the new one.</summary>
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

    /// <summary>Raises <see cref="OnCurrencyChanged"/> without changing the balance, e.g. while coins fly to their counter.</summary>
    public void InvokeOnCurerncyChanged(Currency prev, Currency next, CurrencyChangedArgs args) => OnCurrencyChanged.Handlers?.Invoke(prev, next, args);

    static void RecordMoneyChange(int change) => StatManager.Instance.AddStat(change > 0 ? EStat.MoneyEarn : EStat.MoneySpend, Math.Abs(change));
}
