using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>Converts messages to and from JSON. The database stores records in the same format.</summary>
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
