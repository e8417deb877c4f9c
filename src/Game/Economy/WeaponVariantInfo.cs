using Mirevale.Data.Look;

namespace Mirevale.Economy;

public class WeaponVariantInfo : ProductVariant
{
    public AssetRef<Template> TemplateRef = new();
}
