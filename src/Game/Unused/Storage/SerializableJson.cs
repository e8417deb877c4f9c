using Mirevale.Data;
using Newtonsoft.Json;

namespace Mirevale.Unused.Storage;

/// <summary>A value that is stored as JSON and only parsed when needed.</summary>
public class SerializableJson<T> where T : class
{
    T? _cached;
    string? _cachedJson;

    public string Json = GameCommon.JsonEmptyObject;

    /// <summary>The parsed value. If the JSON is invalid, this remains the previous value.</summary>
    public T? Value
    {
        get
        {
            if (_cached == null || _cachedJson != Json)
                Read();
            return _cached;
        }
    }

    void Read()
    {
        _cachedJson = Json;
        try
        {
            _cached = JsonConvert.DeserializeObject<T>(Json, JsonUtils.Serializer.Settings);
        }
        catch (Exception exception)
        {
            EngineLog.Error($"SerializableJson<{typeof(T).Name}> - can't parse! Exception:\n{exception}");
        }
    }
}
