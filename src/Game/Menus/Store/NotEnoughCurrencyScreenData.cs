using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

/// <param name="Price">That can't be paid.</param>
/// <param name="Lacking">What is missing of it.</param>
/// <param name="Present">Which is worth as much.</param>
public record NotEnoughCurrencyScreenData(Currency Price, Currency Lacking, StoreSectionController_WatchAds Present) : IContainerData;
