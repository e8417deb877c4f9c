namespace Mirevale.Economy.Products;

public class GameModificationInfo : ProductInfo
{
    public GameModificationType ModificationType;

    public override string ProductId => $"modification.{ModificationType}";

    public override string ProductNameLKey => $"modification.name.{ModificationType}";
}
