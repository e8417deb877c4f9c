using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Server.Files;

[ApiController, AllowAnonymous]
public class ConfigController(OverridableTextFiles files, ServerFolder folder, DailyMapNews dailyMapNews, ILogger<ConfigController> log) : ControllerBase
{
    const string JsonContentType = "application/json";

    [HttpPost("config")]
    public IActionResult GetConfig(ConfigRequestPayload request) => request.key switch
    {
        "main" => Content(files.ReadText("Main.json"), JsonContentType),
        "store" => Content(files.ReadText("Store.json"), JsonContentType),
        "live" => Content(GetLiveConfig(), JsonContentType),
        _ => NotFound(),
    };

    /// <summary>Returns the news, in the player's language if available, starting with the map of the day. {Server} is replaced with the server's address.</summary>
    [HttpPost("news")]
    public async Task<IActionResult> GetNews(NewsRequestPayload request, CancellationToken cancellationToken)
    {
        string? language = GetLanguage(request);
        string address = folder.Settings.GetBaseUrl(Request), text = files.ReadText($"News.{language}.json", "News.json").Replace("{Server}", address);
        try
        {
            var news = JObject.Parse(text);
            if (news["News"] is JArray pages && await dailyMapNews.CreatePage(new(User.GetPlayerId(), language ?? "", address), cancellationToken) is { } first)
                pages.Insert(0, first);
            text = $"{news}";
        }
        catch (JsonException e)
        {
            log.LogError("The news can't be parsed, so players don't see any: {Error}", e.Message);
        }
        return Content(text, JsonContentType);
    }

    /// <summary>Returns the language code, such as "de", or null if it isn't safe to use in a file name.</summary>
    static string? GetLanguage(NewsRequestPayload request) => request.language is { Length: 2 } code && code.All(char.IsAsciiLetterLower) ? code : null;

    /// <summary>Returns Live.json with each entry as a string. Games merge each entry into their own configuration of the same name.</summary>
    string GetLiveConfig()
    {
        try
        {
            var live = JObject.Parse(files.ReadText("Live.json"));
            foreach (JProperty entry in live.Properties())
                entry.Value = $"{entry.Value}";
            return $"{live}";
        }
        catch (JsonException e)
        {
            log.LogError("Live.json can't be parsed, so everyone plays with the default settings: {Error}", e.Message);
            return "{}";
        }
    }
}
