using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Decides once per type how the game's serializer reads and writes it.</summary>
sealed class RecordResolver(List<JsonConverter> converters) : ListResolver
{
    /// <summary>Caches the converter for each type. Looking it up for every value would take a third of the time of each save.</summary>
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));
}
