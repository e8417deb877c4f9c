using Mirevale.Economy;

namespace Mirevale.Stick.Skins;

public class SkinInfo : ProductInfo
{
    public SkinType Type;

    public override string ProductId => $"skin.{Type}";

    public override string ProductNameLKey => $"skin.name.{Type}";
}
