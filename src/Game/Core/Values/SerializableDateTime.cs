using Newtonsoft.Json;

namespace Mirevale.Core.Values;

/// <summary>A date kept as its count of ticks; whether it was UTC or local is forgotten.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class SerializableDateTime(DateTime dateTime)
{
    [JsonProperty]
    readonly long _ticks = dateTime.Ticks;

    public DateTime DateTime => new(_ticks);
}
