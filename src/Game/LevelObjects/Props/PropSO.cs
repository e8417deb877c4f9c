using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Products;

namespace Mirevale.LevelObjects.Props;

public class PropSO : ProductInfo, IValidatable
{
    public PropType Type;
    public Color Color = Color.White;   // tints the icon
    public AssetRef<Template> TemplateRef = new();

    public override string ProductId => $"prop.{Type}";

    public override string ProductNameLKey => $"prop.name.{Type}";

    IEnumerable<string> IValidatable.Validate()
    {
        if (Icon == null)
            yield return "Icon is missing.";
        if (TemplateRef.Asset?.Sample.Get<BaseProp>() == null)
            yield return "TemplateRef is missing or isn't a prop.";
    }
}
