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
    public static TheoryData<Type, object> Objects => new()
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

    /// <summary>Compares the JSON before and after, so the test fails if any value is lost.</summary>
    [Theory]
    [MemberData(nameof(Objects))]
    public void Polymorphic_objects_keep_their_type_and_values(Type type, object obj)
    {
        string json = JsonUtils.Serializer.Serialize(obj);

        object? loaded = JsonUtils.Serializer.ToObject(type, JObject.Parse(json));

        Assert.IsType(obj.GetType(), loaded);
        Assert.Equal(json, JsonUtils.Serializer.Serialize(loaded));
    }

    [Theory]
    [InlineData(typeof(StoreSectionDescription), "Type", "Can't parse StoreSection '{")]
    [InlineData(typeof(StoreSectionData), "SectionType", "Can't parse StoreSectionData '{")]
    [InlineData(typeof(JointModel), "JointType", "Can't parse JointModel '{")]
    public void Unknown_types_throw(Type type, string typeKey, string message)
    {
        foreach (string? typeName in (string?[])["Zzz", "None", "1", null])
        {
            var json = new JObject { [typeKey] = typeName };
            Assert.StartsWith(message, Assert.Throws<JsonSerializationException>(() => JsonUtils.Serializer.ToObject(type, json)).Message);
        }
    }
}
