using Mirevale.Data.AssetRefs;

namespace Mirevale.Economy.Products;

public class WeaponInfo : ProductInfo
{
    public WeaponType Type;
    public AssetRef<Template> TemplateRef = new();

    /// <summary>Its name among the enemies of player-made maps.</summary>
    public string StoredWeaponName = "";

    public override string ProductId => $"weapon.{Type}";

    public override string ProductNameLKey => $"weapon.name.{Type}";

    public override ProductVariant CreateVariant() => new WeaponVariantInfo { BaseProduct = this, TemplateRef = TemplateRef };

    /// <summary>Its own for a variant that it doesn't have; none for empty hands.</summary>
    public Template? GetTemplate(ProductVariantType variantType)
    {
        AssetRef<Template> template = TryGetVariant(variantType, out ProductVariant? variant) && variant is WeaponVariantInfo weapon ? weapon.TemplateRef : TemplateRef;
        return template.IsEmpty ? null : template.Asset;
    }
}
