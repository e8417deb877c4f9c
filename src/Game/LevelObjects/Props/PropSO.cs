using Mirevale.Economy.Products;

namespace Mirevale.LevelObjects.Props;

public class PropSO : ProductInfo
{
    /// <summary>Of its icon.</summary>
    public Color Color = Color.White;

    public override string ProductId => $"prop.{Name}";

    public override string ProductNameLKey => $"prop.name.{Name}";
}
