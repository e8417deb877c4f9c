using Newtonsoft.Json;

namespace Mirevale.Stick.Skins;

/// <summary>An outfit made of parts from built-in skins.</summary>
public class SkinData
{
    static readonly EngineLogger _log = new("SkinData");

    /// <summary>At most one for each body part, in the order they were first dressed.</summary>
    public List<SkinBodyPartData> Parts = [];

    [JsonIgnore]
    public bool IsCustom => Parts.Exists(part => part.Skin != Parts[0].Skin);

    public void SetBodyPart(SkinBodyPartData data)
    {
        if (Find(data.BodyPart) is { } part)
            part.Skin = data.Skin;
        else
            Parts.Add(data.Copy());
    }

    /// <summary>Removes skins this version of the game doesn't know. Saves from other versions can contain them.</summary>
    public void RemoveUnknownParts() => Parts.RemoveAll(static part => part.Skin == SkinType.Undefined);

    /// <summary>Returns what is worn on a body part, or <see cref="SkinType.None"/> if it's bare.</summary>
    public SkinBodyPartData GetByPart(BodyPartType part) => Find(part) ?? new() { BodyPart = part };

    public SkinType GetFirstSkinType() => Parts is [var first, ..] ? first.Skin : SkinType.None;

    public SkinData Copy() => new() { Parts = [.. Parts.Select(part => part.Copy())] };

    /// <summary>Returns the templates of all clothes. Logs an error for each one that can't be found.</summary>
    public List<Template> ToOutfitItems() => [.. Parts.Where(part => part.Skin != SkinType.None).Select(FindClothes).OfType<Template>()];

    public override string ToString() => $"SkinData:{string.Concat(Parts.Select(part => $"{part.BodyPart} = {part.Skin}\n"))}";

    SkinBodyPartData? Find(BodyPartType part) => Parts.Find(data => data.BodyPart == part);

    static Template? FindClothes(SkinBodyPartData part)
    {
        if (Game.contentManager.SkinInfos.Find(info => info.Type == part.Skin) is not { } skin)
            _log.Error($"[SkinData] Can't find skin with id '{part.Skin}'!");
        else if (skin.GetOutfitItem(part.BodyPart) is { } clothes)
            return clothes;
        else
            _log.Error($"[SkinData] Can't find OutfitItem for body part '{part.BodyPart}' from skin '{part.Skin}'!");
        return null;
    }
}
