using Newtonsoft.Json;

namespace Mirevale.Stick.Skins;

/// <summary>An outfit made of parts from built-in skins.</summary>
public class SkinData
{
    static readonly EngineLogger _log = new("SkinData");

    /// <summary>The clothes on each body part, in the order in which the parts were first dressed. No body part appears twice.</summary>
    public List<SkinBodyPartData> Parts = [];

    [JsonIgnore]
    public bool IsCustom => Parts.Exists(bodyPart => bodyPart.Skin != Parts[0].Skin);

    public void SetBodyPart(SkinBodyPartData data)
    {
        if (Find(data.BodyPart) is { } bodyPart)
            bodyPart.Skin = data.Skin;
        else
            Parts.Add(data.Copy());
    }

    /// <summary>Removes skins this version of the game doesn't know. Saves from other versions may contain some.</summary>
    public void RemoveUnknownParts() => Parts.RemoveAll(static bodyPart => bodyPart.Skin == SkinType.Undefined);

    /// <summary>Returns the clothes on a body part, or <see cref="SkinType.None"/> if it's bare.</summary>
    public SkinBodyPartData GetByPart(BodyPartType bodyPart) => Find(bodyPart) ?? new() { BodyPart = bodyPart };

    public SkinType GetFirstSkinType() => Parts is [var first, ..] ? first.Skin : SkinType.None;

    public SkinData Copy() => new() { Parts = [.. Parts.Select(bodyPart => bodyPart.Copy())] };

    /// <summary>Returns the templates of all clothes. Logs an error for each one that can't be found.</summary>
    public List<Template> ToOutfitItems() => [.. Parts.Where(bodyPart => bodyPart.Skin != SkinType.None).Select(FindClothes).OfType<Template>()];

    public override string ToString() => $"SkinData:{string.Concat(Parts.Select(bodyPart => $"{bodyPart.BodyPart} = {bodyPart.Skin}\n"))}";

    SkinBodyPartData? Find(BodyPartType bodyPart) => Parts.Find(data => data.BodyPart == bodyPart);

    static Template? FindClothes(SkinBodyPartData bodyPart)
    {
        if (Game.contentManager.SkinInfos.Find(info => info.Type == bodyPart.Skin) is not { } skin)
            _log.Error($"[SkinData] Can't find skin with id '{bodyPart.Skin}'!");
        else if (skin.GetOutfitItem(bodyPart.BodyPart) is { } clothes)
            return clothes;
        else
            _log.Error($"[SkinData] Can't find OutfitItem for body part '{bodyPart.BodyPart}' from skin '{bodyPart.Skin}'!");
        return null;
    }
}
