using Mirevale.Data.AssetRefs;

namespace Mirevale.Economy.Products;

public class WeaponVariantInfo : ProductVariant
{
    public AssetRef<Template> TemplateRef = new();
}
