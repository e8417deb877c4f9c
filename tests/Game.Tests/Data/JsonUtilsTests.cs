using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Economy.Store.Sections;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Gameplay.Tricks;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data;

public class JsonUtilsTests
{
    public static TheoryData<Type, object> Records => new()
    {
        {
            typeof(StoreSectionDescription),
            new StoreSectionDescription_WatchAds { SectionId = "ads", Type = StoreSectionType.WatchAds, SecondsToReset = 3600, Reward = new RewardEmpty() }
        },
        { typeof(StoreSectionDescription), new StoreSectionDescription_EarnCoins { SectionId = "coins", Type = StoreSectionType.EarnCoins } },
        { typeof(StoreSectionData), new StoreSectionData_WatchAds { SectionId = "ads", ResetTime = new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc) } },
        { typeof(StoreSectionData), new StoreSectionData_EarnCoins { SectionId = "coins" } },
        { typeof(Stat), new BasicStat(EStat.EnemyKill, 7) },
        { typeof(Stat), new TypedStat<TrickType>(EStat.Trick, TrickType.FrontFlip, 3) },
        { typeof(Stat), new BuyProductIdStat("weapon.Gun_0", 1) },
        { typeof(JointModel), new JointModel_Hinge { Anchor = new(1, -2), UseLimits = true, LimitMin = -45, BreakForce = 500 } },
        { typeof(JointModel), new JointModel_Spring { AutoConnectedAnchor = true, ConnectedAnchor = new(0.5f, 0), Spring = 20 } },
    };

    /// <summary>Whatever is lost on the way is missing in the second text.</summary>
    [Theory]
    [MemberData(nameof(Records))]
    public void A_record_comes_back_as_what_it_was(Type type, object record)
    {
        string json = JsonUtils.Serializer.Serialize(record);

        object? back = JsonUtils.Serializer.ToObject(type, JObject.Parse(json));

        Assert.IsType(record.GetType(), back);
        Assert.Equal(json, JsonUtils.Serializer.Serialize(back));
    }

    [Theory]
    [InlineData(typeof(StoreSectionDescription), "Type", "Can't parse StoreSection '{")]
    [InlineData(typeof(StoreSectionData), "SectionType", "Can't parse StoreSectionData '{")]
    [InlineData(typeof(JointModel), "JointType", "Can't parse JointModel '{")]
    public void An_unknown_kind_is_an_error(Type type, string kindMember, string message)
    {
        foreach (string? kind in (string?[])["Zzz", "None", "1", null])
        {
            var json = new JObject { [kindMember] = kind };
            Assert.StartsWith(message, Assert.Throws<JsonSerializationException>(() => JsonUtils.Serializer.ToObject(type, json)).Message);
        }
    }
}
