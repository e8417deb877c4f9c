using Newtonsoft.Json;

namespace Mirevale.Economy.Currencies;

/// <summary>A wallet separate from the player's main balance, e.g. for the hearts and money of a campaign run.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class CurrencyContainer
{
    [JsonProperty("Currencies")]
    readonly List<Currency> _currencies = [];

    /// <summary>The allowed range of each currency, enforced when adding to it. Not saved.</summary>
    public readonly Dictionary<CurrencyType, (int Min, int Max)> Limits = [];

    /// <summary>Raised when an amount changes, with copies of the old and new amount.</summary>
    public event Action<Currency, Currency>? OnChanged;

    /// <summary>Adds a positive or negative amount and clamps the total to the <see cref="Limits"/>.</summary>
    public void Put(Currency currency)
    {
        Currency? balance = Find(currency.Type);
        if (balance == null)
            _currencies.Add(balance = new Currency(currency.Type, 0));

        Currency prev = balance.Copy();
        balance.Amount += currency.Amount;
        if (Limits.TryGetValue(balance.Type, out (int Min, int Max) limit))
            balance.Amount = Math.Clamp(balance.Amount, limit.Min, limit.Max);
        OnChanged?.Invoke(prev, balance.Copy());
    }

    public void Put(CurrencyContainer container)
    {
        foreach (Currency currency in container.GetAll())
            Put(currency);
    }

    public bool CanTake(Currency currency) => Find(currency.Type)?.Amount >= currency.Amount;

    /// <summary>Removes an amount and returns true, or returns false if there isn't enough.</summary>
    public bool Take(Currency currency)
    {
        if (!CanTake(currency))
            return false;

        Currency balance = Find(currency.Type)!;
        Currency prev = balance.Copy();
        balance.Amount -= currency.Amount;
        OnChanged?.Invoke(prev, balance.Copy());
        return true;
    }

    public bool Get(CurrencyType type, out Currency? currency)
    {
        currency = Find(type)?.Copy();
        return currency != null;
    }

    public IReadOnlyList<Currency> GetAll() => [.. _currencies.Select(currency => currency.Copy())];

    /// <summary>Copies the amounts, but not the limits or event handlers.</summary>
    public CurrencyContainer Copy()
    {
        var copy = new CurrencyContainer();
        copy._currencies.AddRange(GetAll());
        return copy;
    }

    public void Subscribe(Action<Currency, Currency> callback, bool callOnSubscribe)
    {
        OnChanged += callback;
        if (!callOnSubscribe)
            return;
        foreach (Currency currency in GetAll())
            callback(currency, currency);
    }

    public void Unsubscribe(Action<Currency, Currency> callback) => OnChanged -= callback;

    Currency? Find(CurrencyType type) => _currencies.Find(currency => currency.Type == type);
}
