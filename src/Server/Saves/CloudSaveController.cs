using System.Globalization;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Saves;

/// <summary>Hands out addresses for saves. The token in them is the right to read or write that one file.</summary>
[ApiController]
public class CloudSaveController(SaveStore saves, Tokens tokens, ServerFolder folder, Database database, TimeProvider time) : ControllerBase
{
    const int MaxBytes = 128 << 20;
    const string PlayerClaim = "player", TimeClaim = "time", BaseClaim = "base";

    static readonly TimeSpan PushInterval = TimeSpan.FromSeconds(30);

    [RequirePermission(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePush)]
    public CloudSavePushResponse Push(CloudSavePushRequest request)
    {
        long? last = saves.GetTime(User.GetPlayerId());
        if (last != Timestamps.FromDateTime(request.BuildsOn))
            return new(CloudSavePushResponse.Outcome.Outdated);
        long now = time.Now();
        if (last > time.Ago(PushInterval) && last <= now && !request.IsLast)
            return new(CloudSavePushResponse.Outcome.Cooldown);
        long pushed = Math.Max(now, (last ?? 0) + 1);   // after the clock was put back, too, a new one counts as newer
        return new(CloudSavePushResponse.Outcome.Success) { PresignUploadUrl = CreateUrl(pushed, last), SaveTime = Timestamps.ToDateTime(pushed) };
    }

    [RequirePermission(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePull)]
    public CloudSavePullResponse Pull(CloudSavePullRequest request) => saves.GetTime(User.GetPlayerId()) is { } last
        ? new(CloudSavePullResponse.Outcome.Success) { PresignedDownloadUrl = CreateUrl(last, null), SaveTime = Timestamps.ToDateTime(last) }
        : new(CloudSavePullResponse.Outcome.CloudSaveDoesNotExist);

    [AllowAnonymous, RequestSizeLimit(MaxBytes), HttpPut("files")]
    public async Task<IActionResult> Write(string token, CancellationToken cancellationToken)
    {
        if (await ReadToken(token) is not var (player, pushed, buildsOn))
            return NotFound();
        FileStream file = saves.BeginUpload(player, pushed);   // fails while another call writes it: then it isn't ours to delete
        try
        {
            using (file)
            {
                await Request.Body.CopyToAsync(file, cancellationToken);
                file.Flush(flushToDisk: true);   // the former one goes now, and the power may fail
            }
            if (!await database.Write(db => new SaveStore(db, folder).FinishUpload(player, pushed, buildsOn), cancellationToken))
                return Conflict();
            saves.DeleteOldFiles(player);
            return Ok();
        }
        finally
        {
            saves.DiscardUpload(player, pushed);
        }
    }

    [AllowAnonymous, HttpGet("files")]
    public async Task<IActionResult> Read(string token) =>
        await ReadToken(token) is var (player, pushed, _) && saves.GetPath(player, pushed) is var file && System.IO.File.Exists(file)
            ? PhysicalFile(file, "application/zip")
            : NotFound();

    /// <param name="buildsOn">Only for one that is to be written.</param>
    string CreateUrl(long save, long? buildsOn)
    {
        var claims = new Dictionary<string, object> { [PlayerClaim] = $"{User.GetPlayerId()}", [TimeClaim] = $"{save}", [BaseClaim] = $"{buildsOn}" };
        return $"{folder.Settings.GetBaseUrl(Request)}/files?token={tokens.CreateFileToken(claims)}";
    }

    /// <summary>Null if it was signed for something else than a save, too.</summary>
    async Task<(int Player, long Pushed, long? BuildsOn)?> ReadToken(string token) =>
        await tokens.ReadFileToken(token) is { } claims && GetNumber(claims, PlayerClaim) is { } player && GetNumber(claims, TimeClaim) is { } pushed
            ? ((int)player, pushed, GetNumber(claims, BaseClaim))
            : null;

    static long? GetNumber(IDictionary<string, object> claims, string name) =>
        claims.TryGetValue(name, out object? value) && long.TryParse($"{value}", CultureInfo.InvariantCulture, out long number) ? number : null;
}
