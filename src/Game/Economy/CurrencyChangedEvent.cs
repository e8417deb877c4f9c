namespace Mirevale.Economy;

public delegate void CurrencyChangedEvent(Currency prev, Currency next, CurrencyChangedArgs args);
