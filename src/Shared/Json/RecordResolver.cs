using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Decides once per type how the game's serialiser handles it.</summary>
sealed class RecordResolver(List<JsonConverter> converters) : ListResolver
{
    /// <summary>Returns the converter for a type. The serialiser caches the result, because a lookup for every value would make saving much slower.</summary>
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));
}
