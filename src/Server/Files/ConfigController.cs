using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;
using Newtonsoft.Json.Linq;

namespace Mirevale.Server.Files;

[ApiController, AllowAnonymous]
public class ConfigController(ServedFiles files, ServerFolder folder) : ControllerBase
{
    const string Json = "application/json";

    [HttpPost("config")]
    public IActionResult Config(ConfigRequestPayload request) => request.key switch
    {
        "main" => Content(files.Text("Main.json"), Json),
        "store" => Content(files.Text("Store.json"), Json),
        "live" => Content(Live(), Json),
        _ => NotFound(),
    };

    /// <summary>In the player's language, if there are any. Where they mention the server, its address is meant.</summary>
    [HttpPost("news")]
    public IActionResult News(NewsRequestPayload request) =>
        Content(files.Text(request.language == "de" ? "News.de.json" : "News.json").Replace("{Server}", folder.Settings.AddressFor(Request)), Json);

    /// <summary>Each entry as a text of its own, which the game lays over its configuration of that name.</summary>
    string Live()
    {
        var live = JObject.Parse(files.Text("Live.json"));
        foreach (JProperty entry in live.Properties())
            entry.Value = $"{entry.Value}";
        return $"{live}";
    }
}
