using Newtonsoft.Json;

namespace Mirevale.Core.Values;

/// <summary>A date saved as ticks. Doesn't store whether it is in UTC or local time.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class SerializableDateTime(DateTime dateTime)
{
    [JsonProperty]
    readonly long _ticks = dateTime.Ticks;

    public DateTime DateTime => new(_ticks);
}
