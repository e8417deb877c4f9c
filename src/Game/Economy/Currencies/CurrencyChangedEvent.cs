namespace Mirevale.Economy.Currencies;

public delegate void CurrencyChangedEvent(Currency prev, Currency next, CurrencyChangedArgs args);
