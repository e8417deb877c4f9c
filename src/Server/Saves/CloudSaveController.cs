using System.Globalization;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Saves;

/// <summary>Hands out addresses for saves. The token in them is the right to read or write that one file.</summary>
[ApiController]
public class CloudSaveController(SaveStore saves, Tokens tokens, ServerFolder folder, Database database, TimeProvider time) : ControllerBase
{
    const int MostBytes = 128 << 20;
    const string PlayerClaim = "player", TimeClaim = "time", BaseClaim = "base";

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(30);

    [Needs(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePush)]
    public CloudSavePushResponse Push(CloudSavePushRequest request)
    {
        long? last = saves.Time(User.Player());
        if (last != Times.FromDate(request.BuildsOn))
            return new(CloudSavePushResponse.Outcome.Outdated);
        long now = time.Now();
        if (last > time.Before(Pause) && last <= now && !request.IsLast)
            return new(CloudSavePushResponse.Outcome.Cooldown);
        long pushed = Math.Max(now, (last ?? 0) + 1);   // after the clock was put back, too, a new one counts as newer
        return new(CloudSavePushResponse.Outcome.Success) { PresignUploadUrl = Address(pushed, last), SaveTime = Times.ToDate(pushed) };
    }

    [Needs(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePull)]
    public CloudSavePullResponse Pull(CloudSavePullRequest request) => saves.Time(User.Player()) is { } last
        ? new(CloudSavePullResponse.Outcome.Success) { PresignedDownloadUrl = Address(last, null), SaveTime = Times.ToDate(last) }
        : new(CloudSavePullResponse.Outcome.CloudSaveDoesNotExist);

    [AllowAnonymous, RequestSizeLimit(MostBytes), HttpPut("files")]
    public async Task<IActionResult> Write(string token, CancellationToken end)
    {
        if (await Find(token) is not var (player, pushed, buildsOn))
            return NotFound();
        FileStream file = saves.Begin(player, pushed);   // fails while another call writes it: then it isn't ours to delete
        try
        {
            using (file)
            {
                await Request.Body.CopyToAsync(file, end);
                file.Flush(flushToDisk: true);   // the former one goes now, and the power may fail
            }
            if (!await database.Write(db => new SaveStore(db, folder).Finish(player, pushed, buildsOn), end))
                return Conflict();
            saves.RemoveFormer(player);
            return Ok();
        }
        finally
        {
            saves.Abandon(player, pushed);
        }
    }

    [AllowAnonymous, HttpGet("files")]
    public async Task<IActionResult> Read(string token) =>
        await Find(token) is var (player, pushed, _) && saves.FileOf(player, pushed) is var file && System.IO.File.Exists(file)
            ? PhysicalFile(file, "application/zip")
            : NotFound();

    /// <param name="buildsOn">Only for one that is to be written.</param>
    string Address(long save, long? buildsOn)
    {
        var claims = new Dictionary<string, object> { [PlayerClaim] = $"{User.Player()}", [TimeClaim] = $"{save}", [BaseClaim] = $"{buildsOn}" };
        return $"{folder.Settings.AddressFor(Request)}/files?token={tokens.SignFile(claims)}";
    }

    /// <summary>Null if it was signed for something else than a save, too.</summary>
    async Task<(int Player, long Pushed, long? BuildsOn)?> Find(string token) =>
        await tokens.ReadFile(token) is { } claims && Number(claims, PlayerClaim) is { } player && Number(claims, TimeClaim) is { } pushed
            ? ((int)player, pushed, Number(claims, BaseClaim))
            : null;

    static long? Number(IDictionary<string, object> claims, string name) =>
        claims.TryGetValue(name, out object? value) && long.TryParse($"{value}", CultureInfo.InvariantCulture, out long number) ? number : null;
}
