using Mirevale.Economy.Products;

namespace Mirevale.Ui.Text;

public static partial class MFormat
{
    public static string FormatUsername(string username, RoleType role, bool useRolePostfix) =>
        Game.contentManager.GetRole(role)?.FormatUsername(username, useRolePostfix) ?? RichText.Escape(username);

    /// <summary>Returns a button's name with its key, such as "Shop [Q]", or just the name if it has no key.</summary>
    public static string FormatNameWithKey(string name, string? key) => key == null ? name : $"{name} [{key}]";

    public static string ProductName(ProductInfo info, ProductNameArgs args)
    {
        string name = Localize(info.ProductNameLKey);
        info = (info as ProductVariant)?.BaseProduct ?? info;
        if (!args.RaritySuffix || info.Rarity == Rarity.Common)
            return name;
        if (Game.contentManager.RarityInfos.Find(rarity => rarity.Rarity == info.Rarity) is { } rarity)
            return $"{name} {Localize("rarity.suffix", Localize($"rarity.{info.Rarity}")).Color(rarity.Color)}";
        _log.Error($"Can't find RarityInfo '{info.Rarity}'!");
        return name;
    }

    /// <summary>Returns a reward's name, or an empty string for currencies and lootboxes, which are shown as icons.</summary>
    public static string RewardNameText(Reward? reward, RewardNameArgs args)
    {
        if (reward is RewardCurrency or RewardLootbox)
            return "";
        if (reward is not RewardProduct { ProductId: var id })
            return Localize("error.Reward");
        if (Game.contentManager.AllProductsInfo.Find(product => product.ProductId == id) is not { } product)
            return Localize("message.product_not_found", id);
        string name = Localize(product.ProductNameLKey);
        return args.AddCategory ? $"{Localize($"product.type.name.{product.ProductType}")}: {name}" : name;
    }

    /// <summary>Returns a map's rating and its number of plays and comments, with icons.</summary>
    public static string FormatPublishedMapStats(IPublishedMap map, bool multiline, bool reviewsCount)
    {
        string gap = multiline ? " " : "";
        string ratings = reviewsCount ? $"({CompactNumber(map.Ratings)}) " : " ";
        return $"{TextIconStr(TextIcon.Rating)}{Rating(map)}{ratings}{gap}"
            + $"{TextIconStr(TextIcon.Play)} {CompactNumber(map.Downloads)}{gap}{TextIconStr(TextIcon.Comment)} {CompactNumber(map.Comments)}";
    }

    public static string Rating(IPublishedMap map) => map.Ratings > 0 ? FormatNumber($"{map.AvgRating:F1}") : "–";

    [GeneratedTextKeys("rarity.")]
    static IEnumerable<string> Rarities => Enum.GetNames<Rarity>();
}
