using Mirevale.Data;
using Mirevale.Online.Connection;
using Newtonsoft.Json.Linq;

namespace Mirevale.Services.Analytics;

/// <summary>Overrides some of the game's settings, e.g. prices, with the server's. Settings needed during startup come from the last session, because the server responds too late for them.</summary>
static class RemoteConfigOverrides
{
    const double InitialDelay = 3,   // seconds (real time) after startup
        RetryInterval = 5;   // seconds (real time) between requests

    /// <summary>The preference key for the last known settings of each server.</summary>
    internal const string CacheKey = "LiveSettings";

    static readonly string[] CachedConfigs = ["Achievements", "Missions", "Store"];

    /// <summary>The only fields a server may set in configs that also contain addresses the game connects to.</summary>
    static readonly Dictionary<string, string[]> AllowedFields = new()
    {
        ["Server"] = [nameof(ServerRemoteConfig.PrivacyUrl), nameof(ServerRemoteConfig.TermsUrl)],
        ["Internet"] = [nameof(InternetRemoteConfig.RequiresInternet)],
    };

    static readonly EngineLogger _log = new("LiveSettings");

    /// <summary>Applies the saved settings and requests the latest ones. Called as soon as the server is known.</summary>
    public static void ApplyAndRefresh()
    {
        MergeSettings(LoadCache().GetValueOrDefault(ServerChoice.Name) ?? []);
        FetchSettings().Forget();
    }

    static async Task FetchSettings()
    {
        IRemoteConfigsProvider configs = Game.RemoteConfigs;
        await After.RealSeconds(InitialDelay);
        JObject? response = null;
        while (response == null)
        {
            await After.True(() => Game.RemoteConfigs != configs || InternetChecker.Inst is { IsConnected.Value: true });   // the config may have been replaced during a slow start
            if (Game.RemoteConfigs == configs)
                response = (await Game.Backend!.GetConfig<JObject>("live")).Value;
            if (Game.RemoteConfigs != configs)
                return;   // the player has switched servers in the meantime
            if (response == null)
                await After.RealSeconds(RetryInterval);
        }
        Dictionary<string, string> settings = response.Properties().Where(static entry => entry.Value.Type == JTokenType.String)
            .ToDictionary(static entry => entry.Name, static entry => (string)entry.Value!);
        MergeSettings(settings);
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

    static void MergeSettings(Dictionary<string, string> settings)
    {
        foreach ((string key, string text) in settings)
            MergeSettings(key, text);
    }

    /// <summary>Overrides the settings in one config. Does nothing if the new settings are invalid.</summary>
    static void MergeSettings(string key, string text)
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

    /// <summary>Removes fields a server isn't allowed to set, so no server can redirect the game to another one.</summary>
    static void RemoveDisallowedFields(JObject values, string[] allowedNames)
    {
        foreach (JProperty value in values.Properties().Where(value => !allowedNames.Contains(value.Name)).ToArray())
            value.Remove();
    }
}
