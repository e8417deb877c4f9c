using Mirevale.Data.AssetRefs;

namespace Mirevale.Economy.Products;

public class WeaponInfo : ProductInfo
{
    public WeaponType Type;
    public AssetRef<Template> TemplateRef = new();

    /// <summary>The name levels and player-made maps use for this weapon when an enemy carries it.</summary>
    public string StoredWeaponName = "";

    public override string ProductId => $"weapon.{Type}";

    public override string ProductNameLKey => $"weapon.name.{Type}";

    public override ProductVariant CreateVariant() => new WeaponVariantInfo { BaseProduct = this, TemplateRef = TemplateRef };

    /// <summary>Returns a variant's template, or the weapon's own if there's no such variant. Returns null for bare hands.</summary>
    public Template? GetTemplate(ProductVariantType variantType)
    {
        AssetRef<Template> template = TryGetVariant(variantType, out ProductVariant? variant) && variant is WeaponVariantInfo weapon ? weapon.TemplateRef : TemplateRef;
        return template.IsEmpty ? null : template.Asset;
    }
}
