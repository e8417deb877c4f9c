using System.Globalization;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>Serves map files: pictures to everyone, packages only to callers with a token.</summary>
[ApiController, AllowAnonymous]
public partial class MapFileController(MapStorage mapStorage, Tokens tokens) : ControllerBase
{
    internal const string MapClaim = "map";

    [HttpGet("maps/package")]
    public async Task<IActionResult> GetPackage(string token) =>
        await tokens.ReadFileToken(token) is { } claims && claims.TryGetValue(MapClaim, out object? map) && mapStorage.GetPackagePath(int.Parse($"{map}", CultureInfo.InvariantCulture)) is var file && System.IO.File.Exists(file)
            ? PhysicalFile(file, "application/zip")
            : NotFound();

    [HttpGet("maps/{map:int}/{name}")]
    public IActionResult GetPicture(int map, string name) =>
        NamePattern.IsMatch(name) && mapStorage.GetPicturePath(map, name) is var file && System.IO.File.Exists(file) ? PhysicalFile(file, "image/jpeg") : NotFound();

    [GeneratedRegex(@"^\w+\.jpg\z")]
    private static partial Regex NamePattern { get; }
}
