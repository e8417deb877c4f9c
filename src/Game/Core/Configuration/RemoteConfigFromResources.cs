using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Configuration;

/// <summary>Loads each configuration from the file named after its class, e.g. "Server" for ServerRemoteConfig.</summary>
public class RemoteConfigFromResources(string resourcesPath, IMyJsonSerializer serializer) : IRemoteConfigsProvider
{
    static readonly JsonMergeSettings ReplaceListsAndNulls = new()
    {
        MergeArrayHandling = MergeArrayHandling.Replace,
        MergeNullValueHandling = MergeNullValueHandling.Merge,
    };

    readonly Dictionary<string, RemoteConfigValue> _values = [];
    readonly EngineLogger _log = new("RemoteConfigFromResources");

    class RemoteConfigValue
    {
        public string? Text;
        public JObject? Json;
        public object? Value;
    }

    public event Action? OnConfigsChanged;

    public T Get<T>() where T : class, new()
    {
        string key = typeof(T).Name.Replace("RemoteConfig", "");
        RemoteConfigValue value = Find(key);
        if (value.Json == null)
        {
            _log.Error($"No Json or Text source for value with key '{key}'! Falling back to new()");
            return new T();
        }
        value.Value ??= serializer.ToObject<T>(value.Json);
        return (T)value.Value!;
    }

    public string? GetString(string key)
    {
        RemoteConfigValue value = Find(key);
        if (value.Json != null)
            return value.Text;
        _log.Error($"Can't get value with key '{key}'!");
        return "";
    }

    public void Merge(string key, JObject objectToMerge)
    {
        RemoteConfigValue value = Find(key);
        value.Json ??= [];
        value.Json.Merge(objectToMerge, ReplaceListsAndNulls);
        value.Value = null;
        OnConfigsChanged?.Invoke();
    }

    RemoteConfigValue Find(string key)
    {
        if (_values.TryGetValue(key, out RemoteConfigValue? value))
            return value;
        _values[key] = value = new RemoteConfigValue();
        string path = $"{resourcesPath}/{key}";
        if (Assets.Has<TextAsset>(path))
        {
            value.Text = Assets.Get<TextAsset>(path)!.Text;
            value.Json = serializer.Deserialize<JObject>(value.Text);
        }
        return value;
    }
}
