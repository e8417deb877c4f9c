using Mirevale.Stick.Skins;

namespace Mirevale.Economy.Products;

/// <summary>A part of the figure that the shop dresses.</summary>
public class BodyPartInfo : DataAsset
{
    public BodyPartType Type;
    public Sprite Icon;

    /// <summary>What the preview of the figure shows of it, from the ground on which he stands.</summary>
    public Box ShopPreviewBounds;

    public string NameLKey => $"BodyPart.Name.{Type}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> Names => Assets.All<BodyPartInfo>("Configs/Skin/BodyParts").Select(static part => part.NameLKey);
}
