using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Files;

/// <summary>What the server tells every game. A file in the host's folder goes before the packaged one of the same name.</summary>
[ApiController]
public class ConfigController(ServerFolder folder) : ControllerBase
{
    static readonly Dictionary<string, string> Files = new() { ["main"] = "Main.json" };

    [AllowAnonymous, HttpPost("config")]
    public IActionResult Config(ConfigRequestPayload request) => Files.TryGetValue(request.key ?? "", out string? file) ? Content(Text(file), "application/json") : NotFound();

    /// <summary>Whatever mentions the version means the server's own.</summary>
    string Text(string file)
    {
        string own = folder.At(file);
        string text = System.IO.File.Exists(own) ? System.IO.File.ReadAllText(own) : Packaged.Find(file)!;
        return text.Replace("{Version}", typeof(ConfigController).Assembly.GetName().Version!.ToString(3));
    }
}
