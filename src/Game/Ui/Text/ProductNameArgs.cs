namespace Mirevale.Ui.Text;

public class ProductNameArgs
{
    public bool RaritySuffix;   // add the rarity in its colour
}
