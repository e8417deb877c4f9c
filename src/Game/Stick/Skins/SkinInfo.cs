using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Products;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Skins;

/// <summary>A built-in skin. It can be worn in parts.</summary>
public class SkinInfo : ProductInfo, IValidatable
{
    SkinData? _data;

    public SkinType Type;

    /// <summary>The clothes for each part of the body that it dresses.</summary>
    public List<KeyValue<BodyPartType, AssetRef<Template>>> TemplateRefs = [];

    public override string ProductId => $"skin.{Type}";

    public override string ProductNameLKey => $"skin.name.{Type}";

    /// <summary>All of it, to be changed at will.</summary>
    public SkinData GetSkinData() => (_data ??= CreateData()).Copy();

    /// <summary>The template of an OutfitItem; null if the skin leaves that part bare.</summary>
    public Template? GetOutfitItem(BodyPartType type) => TemplateRefs.Find(part => part.key == type)?.value.Asset;

    /// <summary>What its clothes are drawn with, by their paths.</summary>
    public IEnumerable<string> GetSpritePaths()
    {
        HashSet<string> sheets = [.. TemplateRefs.Select(static part => part.value.path[..part.value.path.LastIndexOf('/')])];
        return Assets.Paths<Sprite>(OutfitTemplates.Folder).Where(path => sheets.Contains(path.Split('#')[0]));
    }

    /// <summary>Players mix them, so each must have all parts.</summary>
    IEnumerable<string> IValidatable.Validate() => Type is SkinType.None or SkinType.CustomizeSkin
        ? []
        : new[] { BodyPartType.Legs, BodyPartType.Torso, BodyPartType.Arms, BodyPartType.Head }.Where(part => GetOutfitItem(part) is null).Select(static part => $"TemplateRefs has nothing for {part}.");

    SkinData CreateData()
    {
        var data = new SkinData();
        foreach ((BodyPartType part, _) in TemplateRefs)
            data.SetBodyPart(new() { Skin = Type, BodyPart = part });
        return data;
    }
}
