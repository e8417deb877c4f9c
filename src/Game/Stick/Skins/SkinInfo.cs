using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Products;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Skins;

/// <summary>A built-in skin. Players can also combine parts of several skins.</summary>
public class SkinInfo : ProductInfo, IValidatable
{
    SkinData? _data;

    public SkinType Type;

    /// <summary>The clothes for each body part.</summary>
    public List<KeyValue<BodyPartType, AssetRef<Template>>> TemplateRefs = [];

    /// <summary>The colour in which dialogs draw the player's hands.</summary>
    public Color HandColor = Palette.Cream;

    public override string ProductId => $"skin.{Type}";

    public override string ProductNameLKey => $"skin.name.{Type}";

    /// <summary>Returns a copy of the complete outfit, which the caller may change.</summary>
    public SkinData GetSkinData() => (_data ??= CreateData()).Copy();

    /// <summary>Returns the clothes for a body part, or null if the skin leaves it bare.</summary>
    public Template? GetOutfitItem(BodyPartType type) => TemplateRefs.Find(bodyPart => bodyPart.key == type)?.value.Asset;

    /// <summary>Returns the paths of all sprites used by the clothes.</summary>
    public IEnumerable<string> GetSpritePaths()
    {
        HashSet<string> sheets = [.. TemplateRefs.Select(static bodyPart => bodyPart.value.path[..bodyPart.value.path.LastIndexOf('/')])];
        return Assets.Paths<Sprite>(OutfitTemplates.Folder).Where(path => sheets.Contains(path.Split('#')[0]));
    }

    /// <summary>Reports missing body parts. Each skin needs all of them, because players can combine parts of different skins.</summary>
    IEnumerable<string> IValidatable.Validate() => Type is SkinType.None or SkinType.CustomizeSkin
        ? []
        : new[] { BodyPartType.Legs, BodyPartType.Torso, BodyPartType.Arms, BodyPartType.Head }.Where(bodyPart => GetOutfitItem(bodyPart) is null).Select(static bodyPart => $"TemplateRefs has no outfit item for {bodyPart}.");

    SkinData CreateData()
    {
        var data = new SkinData();
        foreach ((BodyPartType bodyPart, _) in TemplateRefs)
            data.SetBodyPart(new() { Skin = Type, BodyPart = bodyPart });
        return data;
    }
}
