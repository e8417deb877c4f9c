using Newtonsoft.Json;

namespace Mirevale.Economy.Currencies;

/// <summary>A bag of currencies apart from the player's own, such as the hearts and the money of a campaign run.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class CurrencyContainer
{
    [JsonProperty("Currencies")]
    readonly List<Currency> _currencies = [];

    /// <summary>Hold for what is put in, and aren't saved.</summary>
    public readonly Dictionary<CurrencyType, (int Min, int Max)> Limits = [];

    /// <summary>Gives copies of the amount before and after.</summary>
    public event Action<Currency, Currency>? OnChanged;

    /// <summary>A negative amount takes out as much as the limits allow.</summary>
    public void Put(Currency currency)
    {
        Currency? held = Find(currency.Type);
        if (held == null)
            _currencies.Add(held = new Currency(currency.Type, 0));

        Currency prev = held.Copy();
        held.Amount += currency.Amount;
        if (Limits.TryGetValue(held.Type, out (int Min, int Max) limit))
            held.Amount = Math.Clamp(held.Amount, limit.Min, limit.Max);
        OnChanged?.Invoke(prev, held.Copy());
    }

    public void Put(CurrencyContainer container)
    {
        foreach (Currency currency in container.GetAll())
            Put(currency);
    }

    public bool CanTake(Currency currency) => Find(currency.Type)?.Amount >= currency.Amount;

    /// <summary>All of it or nothing.</summary>
    public bool Take(Currency currency)
    {
        if (!CanTake(currency))
            return false;

        Currency held = Find(currency.Type)!;
        Currency prev = held.Copy();
        held.Amount -= currency.Amount;
        OnChanged?.Invoke(prev, held.Copy());
        return true;
    }

    public bool Get(CurrencyType type, out Currency? currency)
    {
        currency = Find(type)?.Copy();
        return currency != null;
    }

    public IReadOnlyList<Currency> GetAll() => [.. _currencies.Select(currency => currency.Copy())];

    /// <summary>Without limits and subscribers.</summary>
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
