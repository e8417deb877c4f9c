using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Chooses a reward's class by its "RewardType".</summary>
public class JsonConverterReward : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => typeof(Reward).IsAssignableFrom(type);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;

        JObject json = JObject.Load(reader);
        Enum.TryParse((string?)json["RewardType"], out RewardType kind);
        return kind switch
        {
            RewardType.Currency => serializer.InstantiateAndPopulateFromJson<RewardCurrency>(json),
            RewardType.Product => serializer.InstantiateAndPopulateFromJson<RewardProduct>(json),
            RewardType.Lootbox => serializer.InstantiateAndPopulateFromJson<RewardLootbox>(json),
            RewardType.Composite => serializer.InstantiateAndPopulateFromJson<RewardComposite>(json),
            RewardType.Empty => serializer.InstantiateAndPopulateFromJson<RewardEmpty>(json),
            _ => throw new JsonSerializationException($"Can't parse Reward '{json}'!"),
        };
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
