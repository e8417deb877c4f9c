using Mirevale.Economy.Products;

namespace Mirevale.Economy.Store;

/// <param name="Price">One of those that the product has; the first if none is chosen.</param>
public record BuyRequest(ProductInfo Product, Currency? Price = null);

public delegate void OnBuyCallback(BuyResult result);
