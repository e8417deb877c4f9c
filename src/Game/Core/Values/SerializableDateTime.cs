using Newtonsoft.Json;

namespace Mirevale.Core.Values;

/// <summary>A date that is saved as a number. Doesn't remember whether it was in UTC or local time.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class SerializableDateTime(DateTime dateTime)
{
    [JsonProperty]
    readonly long _ticks = dateTime.Ticks;

    public DateTime DateTime => new(_ticks);
}
