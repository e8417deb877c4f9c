using Mirevale.Data.AssetRefs;

namespace Mirevale.Economy.Products;

public class GadgetInfo : ProductInfo, IValidatable
{
    public GadgetType Type;
    public AssetRef<Template> Template = new();

    /// <summary>The model the figure carries while the gadget isn't in use.</summary>
    public AssetRef<Template> PreviewTemplate = new();

    public override string ProductId => $"gadget.{Type}";

    public override string ProductNameLKey => $"gadget.name.{Type}";

    IEnumerable<string> IValidatable.Validate()
    {
        if (Type == GadgetType.None)
            yield break;
        if (Template.IsEmpty)
            yield return "Template is missing.";
        if (PreviewTemplate.IsEmpty)
            yield return "PreviewTemplate is missing, so the gadget is invisible until it is used.";
    }
}
