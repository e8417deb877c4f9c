using Mirevale.Data.Look;

namespace Mirevale.Economy.Products;

public class GadgetInfo : ProductInfo
{
    public GadgetType Type;
    public AssetRef<Template> Template = new();

    /// <summary>Seen on the figure in the shop.</summary>
    public AssetRef<Template> PreviewTemplate = new();

    public override string ProductId => $"gadget.{Type}";

    public override string ProductNameLKey => $"gadget.name.{Type}";
}
