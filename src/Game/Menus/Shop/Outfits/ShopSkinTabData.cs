namespace Mirevale.Menus.Shop.Outfits;

public record ShopSkinTabData(SkinTabType Type)
{
    [GeneratedTextKeys("SkinTab.")]
    static IEnumerable<string> Types => Enum.GetNames<SkinTabType>();
}
