using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

/// <param name="Price">The price the player can't afford.</param>
/// <param name="Lacking">The missing part of the price.</param>
/// <param name="Present">A gift that covers the missing part.</param>
public record NotEnoughCurrencyScreenData(Currency Price, Currency Lacking, StoreSectionController_WatchAds Present) : IContainerData;
