using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

public class MyJsonSerializer(ISharedLogger log, IEnumerable<JsonConverter> converters) : IMyJsonSerializer
{
    readonly ISharedLogger _log = log;

    public JsonSerializerSettings Settings { get; set; } = new()
    {
        Formatting = Formatting.Indented,
        DateTimeZoneHandling = DateTimeZoneHandling.Utc,
        DateFormatString = "o",
        // don't convert strings that merely look like dates
        DateParseHandling = DateParseHandling.None,
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        FloatFormatHandling = FloatFormatHandling.DefaultValue,
        ContractResolver = new RecordResolver([.. converters, new StringEnumConverter(), new JsonConverterReward()]),
    };

    public string Serialize<T>(T value) => JsonConvert.SerializeObject(value, Settings);

    public T? Deserialize<T>(string str)
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(str, Settings);
        }
        catch (Exception exception)
        {
            _log.Error($"Failed to Deserialize<{typeof(T).Name}> from:\n{str}\n\nException:\n{exception}");
            return default;
        }
    }

    public object Deserialize(Type type, string str)
    {
        object result = Activator.CreateInstance(type)!;
        Populate(str, result);
        return result;
    }

    public void Populate(string str, object obj) => JsonConvert.PopulateObject(str, obj, Settings);

    public void Populate(JObject json, object obj)
    {
        using JsonReader reader = json.CreateReader();
        Populate(reader, obj);
    }

    public void Populate(JsonReader reader, object target) => JsonSerializer.Create(Settings).Populate(reader, target);

    public T DeepCopy<T>(T value) where T : notnull => ToObject<T>(JObject.FromObject(value, JsonSerializer.Create(Settings)))!;

    public object? ToObject(Type type, JToken token) => token.ToObject(type, JsonSerializer.Create(Settings));

    public T? ToObject<T>(JToken token) => token.ToObject<T>(JsonSerializer.Create(Settings));
}
