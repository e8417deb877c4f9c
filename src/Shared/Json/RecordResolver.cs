using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Decides once per type how the game's serializer handles it.</summary>
sealed class RecordResolver(List<JsonConverter> converters) : ListResolver
{
    /// <summary>Returns the converter for a type, which the serializer then caches. Looking it up for every value would take a third of the time spent saving.</summary>
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));
}
