using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>Records as they travel, which is also how the database keeps them.</summary>
static class ApiJson
{
    static readonly JsonSerializerSettings Settings = CreateSettings();

    public static string Serialize(object record) => JsonConvert.SerializeObject(record, Settings);

    public static T? Deserialize<T>(string text) => JsonConvert.DeserializeObject<T>(text, Settings);

    static JsonSerializerSettings CreateSettings()
    {
        var settings = new JsonSerializerSettings();
        JsonSettingsFactory.SetupSerializer(settings);
        return settings;
    }
}
