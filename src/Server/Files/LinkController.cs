using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Files;

/// <summary>Serves a help page to people who open a game link in a browser.</summary>
[ApiController, AllowAnonymous]
public class LinkController : ControllerBase
{
    [HttpGet("player/{id}"), HttpGet("map/{id}"), HttpGet("join/{id}")]
    public ContentResult ShowHelp(string id) => Content(EmbeddedFiles.ReadText("Link.html")!, "text/html");
}
