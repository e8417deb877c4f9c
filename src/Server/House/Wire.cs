using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>Records as they travel, which is also how the database keeps them.</summary>
static class Wire
{
    static readonly JsonSerializerSettings Settings = Make();

    public static string Write(object record) => JsonConvert.SerializeObject(record, Settings);

    public static T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, Settings);

    static JsonSerializerSettings Make()
    {
        var settings = new JsonSerializerSettings();
        JsonSettingsFactory.SetupSerializer(settings);
        return settings;
    }
}
