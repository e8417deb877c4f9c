namespace Mirevale.Menus.Store;

/// <param name="Price">That can't be paid.</param>
/// <param name="Lacking">What is missing of it.</param>
public record NotEnoughCurrencyScreenData(Currency Price, Currency Lacking) : IContainerData;
