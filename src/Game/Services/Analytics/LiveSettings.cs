using Mirevale.Data;
using Mirevale.Online.Reach;
using Newtonsoft.Json.Linq;

namespace Mirevale.Services.Analytics;

/// <summary>
/// What the server's host has set lies over the packaged settings: so he changes prices, boxes or ads for all who play with him.
/// His answer finds the game running. For what is read only while it starts, his last one counts.
/// </summary>
static class LiveSettings
{
    /// <summary>In real seconds: after the start, and between two requests.</summary>
    const double Delay = 3, Pause = 5;

    /// <summary>The preference that holds each server's last ones.</summary>
    internal const string LastKey = "LiveSettings";

    static readonly string[] ReadAtStart = ["Achievements", "Missions", "Store"];

    /// <summary>All that a server may set of those with addresses that the game calls by itself.</summary>
    static readonly Dictionary<string, string[]> Open = new()
    {
        ["Server"] = [nameof(ServerRemoteConfig.PrivacyUrl), nameof(ServerRemoteConfig.TermsUrl)],
        ["Internet"] = [nameof(InternetRemoteConfig.RequiresInternet)],
    };

    static readonly EngineLogger _log = new("LiveSettings");

    /// <summary>As soon as the server is chosen.</summary>
    public static void Begin()
    {
        Merge(Last().GetValueOrDefault(ServerChoice.Name) ?? []);
        Fetch().Forget();
    }

    static async Task Fetch()
    {
        IRemoteConfigsProvider configs = Game.RemoteConfigs;
        await After.RealSeconds(Delay);
        JObject? answer = null;
        while (answer == null)
        {
            await After.True(() => Game.RemoteConfigs != configs || InternetChecker.Inst is { IsConnected.Value: true });   // a slow start may still be on its way there
            if (Game.RemoteConfigs == configs)
                answer = (await Game.Backend!.GetConfig<JObject>("live")).Value;
            if (Game.RemoteConfigs != configs)
                return;   // the player has gone to another server meanwhile
            if (answer == null)
                await After.RealSeconds(Pause);
        }
        Dictionary<string, string> settings = answer.Properties().Where(static entry => entry.Value.Type == JTokenType.String)
            .ToDictionary(static entry => entry.Name, static entry => (string)entry.Value!);
        Merge(settings);
        Remember(settings);
    }

    static void Remember(Dictionary<string, string> settings)
    {
        Dictionary<string, Dictionary<string, string>> last = Last();
        last[ServerChoice.Name] = settings.Where(static entry => ReadAtStart.Contains(entry.Key)).ToDictionary();
        Prefs.Set(LastKey, JsonUtils.Serializer.Serialize(last));
        Prefs.Save();
    }

    static Dictionary<string, Dictionary<string, string>> Last() =>
        JsonUtils.Serializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(Prefs.Text(LastKey, "{}")) ?? [];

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
            if (Open.TryGetValue(key, out string[]? names))
                Keep(values, names);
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
    static void Keep(JObject values, string[] names)
    {
        foreach (JProperty value in values.Properties().Where(value => !names.Contains(value.Name)).ToArray())
            value.Remove();
    }
}
