namespace Mirevale.Ui.Text;

public class ProductNameArgs
{
    /// <summary>Names the rarity behind the product, in its colour.</summary>
    public bool RaritySuffix;
}
