using Mirevale.Economy.Products;

namespace Mirevale.Menus.Shop;

/// <summary>A button that shows a price.</summary>
public class BuyProductMButton : MButton
{
    public Label PriceText;

    public Currency? Price { get; private set; }

    public void Construct(Currency price, ProductData productData)
    {
        Price = price;
        PriceText.Text = MFormat.ProductPrice(price, productData);
    }
}
