using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Decides, once for each type, how the game's serializer reads and writes it.</summary>
sealed class RecordResolver(List<JsonConverter> converters) : ListResolver
{
    /// <summary>The library would ask the converters again for each value, which takes a third of the time of a save.</summary>
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));
}
