using Mirevale.Data;

namespace Mirevale.Tests.Core.Values;

public class SerializableDateTimeTests
{
    [Fact]
    public void Keeps_the_exact_time_but_not_its_kind()
    {
        var date = new DateTime(638_000_000_000_000_001, DateTimeKind.Utc);
        string json = JsonUtils.Serializer.Serialize(new SerializableDateTime(date));

        DateTime loaded = JsonUtils.Serializer.Deserialize<SerializableDateTime>(json)!.DateTime;

        Assert.Contains("\"_ticks\": 638000000000000001", json);
        Assert.Equal((date.Ticks, DateTimeKind.Unspecified), (loaded.Ticks, loaded.Kind));
    }
}
