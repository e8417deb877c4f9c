using System.Globalization;
using Mirevale.Economy;

namespace Mirevale.Ui.Text;

/// <summary>Turns keys and values into what labels show.</summary>
public static class MFormat
{
    public static string Localize(string? key, params object[] args) =>
        string.IsNullOrEmpty(key) ? "" : Game.Localization.Get(key, args).FixNewLine();

    public static string Amount(long amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    public static string TimeSpanStr(TimeSpan t)
    {
        string days = t.Days > 0 ? $"{t.Days} {Localize("days")} " : "";
        return days != "" || t.Hours > 0 ? $"{days}{t:hh\\:mm\\:ss}" : $"{t:mm\\:ss}";
    }

    public static string TextIconStr(TextIcon icon) => $"<sprite name=\"{icon}\">";

    public static string ProductPrice(Currency price, ProductData data) => price.Type switch
    {
        CurrencyType.Money => Amount(price.Amount) + TextIconStr(TextIcon.Money),
        CurrencyType.Gems => Amount(price.Amount) + TextIconStr(TextIcon.Gems),
        CurrencyType.Coins => Amount(price.Amount) + TextIconStr(TextIcon.Coins),
        CurrencyType.Ads => price.Amount - data.AdsWatched + TextIconStr(TextIcon.Ads),
        _ => "UNKNOWN_PRICE",
    };
}
