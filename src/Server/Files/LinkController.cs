using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Files;

/// <summary>Links are meant for the game. Whoever opens one in a browser reads how to use it.</summary>
[ApiController, AllowAnonymous]
public class LinkController : ControllerBase
{
    [HttpGet("player/{id}"), HttpGet("map/{id}"), HttpGet("join/{id}")]
    public ContentResult ShowHelp(string id) => Content(EmbeddedFiles.ReadText("Link.html")!, "text/html");
}
