using Mirevale.Data;
using Mirevale.Online.Connection;
using Newtonsoft.Json.Linq;

namespace Mirevale.Services.Analytics;

/// <summary>
/// What the server's host has set lies over the packaged settings: so he changes prices, boxes or ads for all who play with him.
/// His answer finds the game running. For what is read only while it starts, his last one counts.
/// </summary>
static class RemoteConfigOverrides
{
    /// <summary>In real seconds: after the start, and between two requests.</summary>
    const double InitialDelay = 3, RetryInterval = 5;

    /// <summary>The preference that holds each server's last ones.</summary>
    internal const string CacheKey = "LiveSettings";

    static readonly string[] CachedConfigs = ["Achievements", "Missions", "Store"];

    /// <summary>All that a server may set of those with addresses that the game calls by itself.</summary>
    static readonly Dictionary<string, string[]> AllowedFields = new()
    {
        ["Server"] = [nameof(ServerRemoteConfig.PrivacyUrl), nameof(ServerRemoteConfig.TermsUrl)],
        ["Internet"] = [nameof(InternetRemoteConfig.RequiresInternet)],
    };

    static readonly EngineLogger _log = new("LiveSettings");

    /// <summary>As soon as the server is chosen.</summary>
    public static void Begin()
    {
        Merge(LoadCache().GetValueOrDefault(ServerChoice.Name) ?? []);
        Fetch().Forget();
    }

    static async Task Fetch()
    {
        IRemoteConfigsProvider configs = Game.RemoteConfigs;
        await After.RealSeconds(InitialDelay);
        JObject? response = null;
        while (response == null)
        {
            await After.True(() => Game.RemoteConfigs != configs || InternetChecker.Inst is { IsConnected.Value: true });   // a slow start may still be on its way there
            if (Game.RemoteConfigs == configs)
                response = (await Game.Backend!.GetConfig<JObject>("live")).Value;
            if (Game.RemoteConfigs != configs)
                return;   // the player has gone to another server meanwhile
            if (response == null)
                await After.RealSeconds(RetryInterval);
        }
        Dictionary<string, string> settings = response.Properties().Where(static entry => entry.Value.Type == JTokenType.String)
            .ToDictionary(static entry => entry.Name, static entry => (string)entry.Value!);
        Merge(settings);
        SaveCache(settings);
    }

    static void SaveCache(Dictionary<string, string> settings)
    {
        Dictionary<string, Dictionary<string, string>> cache = LoadCache();
        cache[ServerChoice.Name] = settings.Where(static entry => CachedConfigs.Contains(entry.Key)).ToDictionary();
        Prefs.Set(CacheKey, JsonUtils.Serializer.Serialize(cache));
        Prefs.Save();
    }

    static Dictionary<string, Dictionary<string, string>> LoadCache() =>
        JsonUtils.Serializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(Prefs.Text(CacheKey, "{}")) ?? [];

    static void Merge(Dictionary<string, string> settings)
    {
        foreach ((string key, string text) in settings)
            Merge(key, text);
    }

    /// <summary>What can't be read as its class leaves the packaged values in force.</summary>
    static void Merge(string key, string text)
    {
        try
        {
            JObject values = Node.Parse<JObject>(text);
            if (AllowedFields.TryGetValue(key, out string[]? names))
                RemoveDisallowedFields(values, names);
            if (typeof(RemoteConfigBase).Assembly.GetTypes().FirstOrDefault(type => type.Name == $"{key}RemoteConfig") is { } type)
                values.ToObject(type, Newtonsoft.Json.JsonSerializer.Create(JsonUtils.Serializer.Settings));
            _log.DebugOptimized(() => $"Merging key '{key}' RemoteConfigs value: {text}");
            Game.RemoteConfigs.Merge(key, values);
        }
        catch (Exception e)
        {
            _log.Error($"Faile to parse json for RemoteConfig '{key}' value - {text}: {e.Message}");
        }
    }

    /// <summary>No server may send the game to another one.</summary>
    static void RemoveDisallowedFields(JObject values, string[] allowedNames)
    {
        foreach (JProperty value in values.Properties().Where(value => !allowedNames.Contains(value.Name)).ToArray())
            value.Remove();
    }
}
