using Mirevale.Economy.Products;

namespace Mirevale.Economy.Store;

/// <param name="Price">One of the product's prices, or null for the first one.</param>
public record BuyRequest(ProductInfo Product, Currency? Price = null);

public delegate void OnBuyCallback(BuyResult result);
