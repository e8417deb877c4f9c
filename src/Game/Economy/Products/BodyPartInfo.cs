using Mirevale.Stick.Skins;

namespace Mirevale.Economy.Products;

/// <summary>A body part the player can dress in the shop.</summary>
public class BodyPartInfo : DataAsset
{
    public BodyPartType Type;
    public Sprite Icon;

    /// <summary>The area shown in the shop's preview, relative to the ground below the figure.</summary>
    public Box ShopPreviewBounds;

    public string NameLKey => $"BodyPart.Name.{Type}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> NameKeys => Assets.All<BodyPartInfo>("Configs/Skin/BodyParts").Select(static part => part.NameLKey);
}
