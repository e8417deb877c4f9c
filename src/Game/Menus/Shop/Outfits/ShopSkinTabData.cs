namespace Mirevale.Menus.Shop.Outfits;

public record ShopSkinTabData(SkinTabType Type)
{
    [TextFamily("SkinTab.")]
    static IEnumerable<string> Types => Enum.GetNames<SkinTabType>();
}
