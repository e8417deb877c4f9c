using Mirevale.Economy.Products;

namespace Mirevale.Menus.Shop;

/// <param name="Info">A weapon, a variant of one, or an outfit.</param>
public record ProductScrollItem(ProductInfo Info);
