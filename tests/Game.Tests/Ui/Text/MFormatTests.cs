using System.Globalization;
using Mirevale.Data.Content;
using Mirevale.Economy.Products;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

public sealed class MFormatTests : IDisposable
{
    readonly CultureInfo _systemCulture = CultureInfo.CurrentCulture;
    readonly ILocalization _localization = Game.Localization;
    readonly ContentManager _contentManager = Game.contentManager;

    public MFormatTests()
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Game.Localization = new FakeLocalization("en");
    }

    public void Dispose() => (CultureInfo.CurrentCulture, Game.Localization, Game.contentManager) = (_systemCulture, _localization, _contentManager);

    [Fact]
    public void Formats_numbers_and_prices()
    {
        Check(
            ("1,234,567", MFormat.Amount(1234567)),
            ("999", MFormat.Amount(999)),
            ("12.345.678", MFormat.SplitThousands(12345678, '.')),
            ("999 1K 1.5K 1M 2.3M", string.Join(' ', new[] { 999, 1000, 1500, 1000000, 2345678 }.Select(count => MFormat.CompactNumber(count)))),
            ("#1", MFormat.LeaderboardRank(0)),
            ("#1,234", MFormat.LeaderboardRank(1233)),
            ("#10", MFormat.PlayerId(36)),
            ("1,500<sprite name=\"Coins\">", MFormat.CurrencyStr(new(CurrencyType.Coins, 1500))),
            ("UNKNOWN_CURRENCY", MFormat.CurrencyStr(new(CurrencyType.Heart, 1))),
            ("<sprite name=\"Heart\">", MFormat.CurrencyIconStr(CurrencyType.Heart)),
            ("2<sprite name=\"Ads\">", MFormat.ProductPrice(new(CurrencyType.Ads, 3), new() { AdsWatched = 1 })),
            ("1,500<sprite name=\"Gems\">", MFormat.ProductPrice(new(CurrencyType.Gems, 1500), new() { AdsWatched = 1 })),
            ("UNKNOWN_PRICE", MFormat.ProductPrice(new(CurrencyType.Heart, 1), new())));
    }

    [Fact]
    public void Formats_times_and_dates()
    {
        string Ago(double days) => MFormat.FormatCommentDate(Clock.UtcNow - TimeSpan.FromDays(days));
        var day = new DateTime(2026, 5, 3, 9, 7, 0);
        Check(
            ("59:05", MFormat.TimeSpanStr(new(0, 59, 5))),
            ("01:00:00", MFormat.TimeSpanStr(new(1, 0, 0))),
            ("1 day 23:59:59", MFormat.TimeSpanStr(new(1, 23, 59, 59))),
            ("2 days 03:00:00", MFormat.TimeSpanStr(new(2, 3, 0, 0))),
            ("00:01.050", MFormat.TimeSpanMs(TimeSpan.FromSeconds(1.05))),
            ("01:00:07", MFormat.TimeSpanMs(new(1, 0, 7))),
            ("05:00.000", MFormat.TimeSpanMs(new(1, 0, 5, 0))),
            ("02:03.45", MFormat.SecondsSpeedrun(123.45f)),
            ("03 May 2026", MFormat.FormatCalendarDate(day)),
            ("03/May/2026 09:07", MFormat.FormatCalendarDateAndTime(day)),
            ("TimeSpanFormat.SecondsAgo(0)", Ago(-1)),
            ("TimeSpanFormat.SecondsAgo(59)", Ago(59.9 / 86400)),
            ("TimeSpanFormat.HoursAgo(23)", Ago(0.99)),
            ("TimeSpanFormat.WeeksAgo(4)", Ago(29.9)),
            ("TimeSpanFormat.MonthsAgo(1)", Ago(30)),
            ("TimeSpanFormat.YearsAgo(2)", Ago(800)));
        Game.Localization = new FakeLocalization("de");
        Check(("03.05.2026", MFormat.FormatCalendarDate(day)), ("03.05.2026 09:07", MFormat.FormatCalendarDateAndTime(day)));
    }

    [Fact]
    public void Formats_names_and_templates()
    {
        var sword = new Product { ProductType = ProductType.Weapon, Rarity = Rarity.Epic };
        var golden = new ProductVariant { VariantType = ProductVariantType.Golden, BaseProduct = sword };
        Game.contentManager = new() { AllProductsInfo = { sword }, RarityInfos = { new() { Rarity = Rarity.Epic, Color = Color.Parse("#9B6BFF") } } };
        var map = new MapDto { AvgRating = 4, Ratings = 1500, Downloads = 20, Comments = 3 };
        Check(
            ("", MFormat.Localize(null)),
            ("first\nsecond", MFormat.Localize("first\\nsecond")),
            ("3 of {TARGET}", MFormat.FormatWith("{MY} of {TARGET}", new Dictionary<string, string> { ["MY"] = "3" })),
            ("sword", MFormat.ProductName(sword, new())),
            ("sword.Golden <color=#9B6BFF>rarity.suffix(rarity.Epic)</color>", MFormat.ProductName(golden, new() { RaritySuffix = true })),
            ("", MFormat.RewardNameText(new RewardCurrency(), new())),
            ("error.Reward", MFormat.RewardNameText(null, new())),
            ("product.type.name.Weapon: sword", MFormat.RewardNameText(new RewardProduct { ProductId = "weapon.sword" }, new() { AddCategory = true })),
            ("message.product_not_found(axe)", MFormat.RewardNameText(new RewardProduct { ProductId = "axe" }, new())),
            ("GameError.MapIsNotFound(7)", MFormat.GameError(GameError.MapIsNotFound, 7)),
            ("<sprite name=\"Rating\">4.0(1.5K)  <sprite name=\"Play\"> 20 <sprite name=\"Comment\"> 3", MFormat.FormatPublishedMapStats(map, multiline: true, reviewsCount: true)),
            ("<sprite name=\"Rating\">4.0 <sprite name=\"Play\"> 20<sprite name=\"Comment\"> 3", MFormat.FormatPublishedMapStats(map, multiline: false, reviewsCount: false)));
    }

    static void Check(params (string Expected, string Actual)[] cases) => Assert.Equal(cases.Select(c => c.Expected), cases.Select(c => c.Actual));

    sealed class Product : ProductInfo
    {
        public override string ProductId => "weapon.sword";

        public override string ProductNameLKey => "sword";
    }
}
