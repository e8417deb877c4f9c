namespace Mirevale.Economy;

public class GadgetInfo : ProductInfo
{
    public GadgetType Type;

    public override string ProductId => $"gadget.{Type}";

    public override string ProductNameLKey => $"gadget.name.{Type}";
}
