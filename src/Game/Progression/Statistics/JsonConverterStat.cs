using Korvo.Stats;
using Mirevale.Gameplay.Tricks;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Progression.Statistics;

public class JsonConverterStat() : JsonConverterByKind<Stat, EStat>("Type", "Stat")
{
    protected override Stat Read(EStat kind, JObject json, JsonSerializer serializer) => kind switch
    {
        EStat.BuyProductId => serializer.InstantiateAndPopulateFromJson<BuyProductIdStat>(json),
        EStat.Trick => serializer.InstantiateAndPopulateFromJson<TypedStat<TrickType>>(json),
        _ => serializer.InstantiateAndPopulateFromJson<BasicStat>(json),
    };

    /// <summary>Skips statistics that can't be read, so the rest of the file still loads.</summary>
    protected override Stat? Fail(JObject json)
    {
        EngineLog.Error($"{nameof(JsonConverterStat)}: Couldn't deserialize Stat {json}");
        return null;
    }
}
