using Mirevale.Economy.Products;

namespace Mirevale.Ui.Text;

public static partial class MFormat
{
    internal const string IconPath = "Sprites/TextIcons#";

    public static string SplitThousands(long money, char delimeter) => SharedUtils.FormatNumber(money).Replace(',', delimeter);

    /// <summary>Adds thousands separators: 1,234,567, or 1.234.567 in German.</summary>
    public static string Amount(long amount) => SplitThousands(amount, CurrentCulture.NumberFormat.NumberGroupSeparator[0]);

    public static string MoneyStr(long money) => Amount(money) + " $";

    public static string MoneyStrNoDollar(long money) => Amount(money);

    /// <summary>Abbreviates large numbers: 999, 1.5K, 12M.</summary>
    public static string CompactNumber(long count) => count switch
    {
        < 1000 => FormatNumber($"{count}"),
        < 1_000_000 => FormatNumber($"{count / 1000.0:0.#}K"),
        _ => FormatNumber($"{count / 1_000_000.0:0.#}M"),
    };

    /// <summary>Formats a file size, e.g. 1.5 KB.</summary>
    public static string FileSize(long bytes) => Utils.FormatBytes((ulong)Math.Max(0, bytes)).Replace(".", CurrentCulture.NumberFormat.NumberDecimalSeparator);

    public static string AccountID(object accountID) => $"#{accountID}";

    /// <summary>Formats a player's ID as shown on profiles, e.g. "#1K7".</summary>
    public static string PlayerId(long id) => "#" + SharedUtils.EncodeIdToBase36(id);

    /// <param name="rank">Starts at 0.</param>
    public static string LeaderboardRank(long rank) => "#" + Amount(rank + 1);

    public static string Ratings(int count) => count == 1 ? Localize("MapScreen.OneRating") : Localize("MapScreen.Ratings", CompactNumber(count));

    public static string StarRating(int rating) => $"{rating}{TextIconStr(TextIcon.Rating)}";

    public static string TextIconStr(string iconName) => $"<sprite name=\"{iconName}\">";

    public static string TextIconStr(TextIcon icon) => TextIconStr(icon.ToString());

    public static string CurrencyIconStr(CurrencyType type) => type is CurrencyType.Undefined or CurrencyType.None or CurrencyType.All ? "UNKNOWN_CURRENCY" : TextIconStr($"{type}");

    public static string CurrencyStr(Currency currency) => FormatCurrency(currency, currency.Amount) ?? "UNKNOWN_CURRENCY";

    /// <summary>Formats a price. If it is paid in ads, shows how many the player still has to watch.</summary>
    public static string ProductPrice(Currency price, ProductData data) => FormatCurrency(price, price.Amount - data.AdsWatched) ?? "UNKNOWN_PRICE";

    static string? FormatCurrency(Currency currency, int adCount) => currency.Type switch
    {
        CurrencyType.Ads => FormatNumber($"{adCount}") + CurrencyIconStr(CurrencyType.Ads),
        CurrencyType.Undefined or CurrencyType.None or CurrencyType.All or CurrencyType.Heart => null,
        _ => Amount(currency.Amount) + CurrencyIconStr(currency.Type),
    };

    [AtStart]
    static void RegisterIconPath() => RichText.IconPath = IconPath;

    /// <summary>Formats the numbers in a string with the current language's decimal separator.</summary>
    public static string FormatNumber(FormattableString text) => text.ToString(CurrentCulture);
}
