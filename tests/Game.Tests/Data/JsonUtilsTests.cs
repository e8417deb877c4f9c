using Mirevale.Data;
using Mirevale.Economy.Store;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data;

public class JsonUtilsTests
{
    public static TheoryData<object> Records =>
    [
        new StoreSectionDescription_WatchAds
        {
            SectionId = "ads", Type = StoreSectionType.WatchAds, SecondsToReset = 3600, AdPlacement = "store", Reward = new RewardCurrency(new Currency(CurrencyType.Coins, 5)),
        },
        new StoreSectionDescription_EarnCoins { SectionId = "coins", Type = StoreSectionType.EarnCoins },
        new StoreSectionData_WatchAds { SectionId = "ads", ResetTime = new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc) },
        new StoreSectionData_EarnCoins { SectionId = "coins" },
    ];

    /// <summary>Whatever is lost on the way is missing in the second text.</summary>
    [Theory]
    [MemberData(nameof(Records))]
    public void A_record_comes_back_as_what_it_was(object record)
    {
        string json = JsonUtils.Serializer.Serialize(record);

        object? back = JsonUtils.Serializer.ToObject(record.GetType().BaseType!, JObject.Parse(json));

        Assert.IsType(record.GetType(), back);
        Assert.Equal(json, JsonUtils.Serializer.Serialize(back));
    }

    [Theory]
    [InlineData(typeof(StoreSectionDescription), "Type", "Can't parse StoreSection '{")]
    [InlineData(typeof(StoreSectionData), "SectionType", "Can't parse StoreSectionData '{")]
    public void An_unknown_kind_is_an_error(Type type, string kindMember, string message)
    {
        foreach (string? kind in (string?[])["Zzz", "None", "1", null])
        {
            var json = new JObject { [kindMember] = kind };
            Assert.StartsWith(message, Assert.Throws<JsonSerializationException>(() => JsonUtils.Serializer.ToObject(type, json)).Message);
        }
    }
}
