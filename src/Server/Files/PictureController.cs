using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Files;

/// <summary>Serves the pictures and clips shown in the news. Files in the host's "Pictures" folder take precedence.</summary>
[ApiController, AllowAnonymous]
public partial class PictureController(ServerFolder folder) : ControllerBase
{
    [HttpGet("pictures/{name}")]
    public IActionResult GetPicture(string name)
    {
        if (!NamePattern.IsMatch(name))
            return NotFound();
        string type = name.EndsWith(".webp", StringComparison.Ordinal) ? "image/webp" : "image/jpeg", own = folder.GetPath(Path.Combine("Pictures", name));
        return System.IO.File.Exists(own) ? PhysicalFile(own, type) : EmbeddedFiles.Open(name) is { } packaged ? File(packaged, type) : NotFound();
    }

    [GeneratedRegex(@"^[\w-]+\.(jpg|webp)$")]
    private static partial Regex NamePattern { get; }
}
