using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tolvar.Shared;

/// <summary>Asks the converters once for each type. The library would ask them for each value, which takes a third of the time of a save.</summary>
sealed class ConverterResolver(List<JsonConverter> converters) : DefaultContractResolver
{
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));
}
