using System.Globalization;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Saves;

/// <summary>Handles cloud saves. Games upload and download each save at a URL that contains a token for that file only.</summary>
[ApiController]
public class CloudSaveController(SaveStore saves, Tokens tokens, ServerFolder folder, Database database, PartitionedRateLimiter<int> uploadLimiter, TimeProvider time) : ControllerBase
{
    const int MaxBytes = 128 << 20;
    const string PlayerClaim = "player", TimeClaim = "time", BuildsOnClaim = "base";

    static readonly TimeSpan PushInterval = TimeSpan.FromSeconds(30);

    [RequirePermission(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePush)]
    public CloudSavePushResponse RequestUpload(CloudSavePushRequest request)
    {
        long? latestSaveTime = saves.GetTime(User.GetPlayerId());
        if (latestSaveTime != Timestamps.FromDateTime(request.BuildsOn))
            return new(CloudSavePushResponse.Outcome.Outdated);
        long now = time.GetUnixTime();
        if (latestSaveTime > time.GetUnixTimeAgo(PushInterval) && latestSaveTime <= now && !request.IsLast)
            return new(CloudSavePushResponse.Outcome.Cooldown);
        long saveTime = Math.Max(now, (latestSaveTime ?? 0) + 1);   // newer than the last save even if the clock was set back
        return new(CloudSavePushResponse.Outcome.Success) { PresignUploadUrl = CreateUrl(saveTime, latestSaveTime), SaveTime = Timestamps.ToDateTime(saveTime) };
    }

    [RequirePermission(PermissionType.Player_Common), HttpPost(ApiPaths.CloudSavePull)]
    public CloudSavePullResponse RequestDownload(CloudSavePullRequest request) => saves.GetTime(User.GetPlayerId()) is { } latestSaveTime
        ? new(CloudSavePullResponse.Outcome.Success) { PresignedDownloadUrl = CreateUrl(latestSaveTime, null), SaveTime = Timestamps.ToDateTime(latestSaveTime) }
        : new(CloudSavePullResponse.Outcome.CloudSaveDoesNotExist);

    [AllowAnonymous, RequestSizeLimit(MaxBytes), HttpPut("files")]
    public async Task<IActionResult> ReceiveSave(string token, CancellationToken cancellationToken)
    {
        if (await ReadToken(token) is not var (player, saveTime, buildsOn))
            return NotFound();
        using RateLimitLease upload = await uploadLimiter.AcquireAsync(player, cancellationToken: cancellationToken);
        if (!upload.IsAcquired)
            return StatusCode(StatusCodes.Status429TooManyRequests);
        FileStream file = saves.BeginUpload(player, saveTime);   // outside the try block, so a failure here doesn't delete a file another call is writing
        try
        {
            using (file)
            {
                await Request.Body.CopyToAsync(file, cancellationToken);
                file.Flush(flushToDisk: true);   // before deleting the previous save, in case the power fails
            }
            if (!await database.Write(db => new SaveStore(db, folder).FinishUpload(player, saveTime, buildsOn), cancellationToken))
                return Conflict();
            saves.DeleteOldFiles(player);
            return Ok();
        }
        finally
        {
            saves.DiscardUpload(player, saveTime);
        }
    }

    [AllowAnonymous, HttpGet("files")]
    public async Task<IActionResult> SendSave(string token) =>
        await ReadToken(token) is var (player, saveTime, _) && saves.GetPath(player, saveTime) is var file && System.IO.File.Exists(file)
            ? PhysicalFile(file, "application/zip")
            : NotFound();

    /// <param name="buildsOn">For uploads: the time of the save this one continues.</param>
    string CreateUrl(long saveTime, long? buildsOn)
    {
        var claims = new Dictionary<string, object> { [PlayerClaim] = $"{User.GetPlayerId()}", [TimeClaim] = $"{saveTime}", [BuildsOnClaim] = $"{buildsOn}" };
        return $"{folder.Settings.GetBaseUrl(Request)}/files?token={tokens.CreateFileToken(claims)}";
    }

    /// <summary>Reads the token of a save URL. Returns null if it is invalid or isn't for a save.</summary>
    async Task<(int Player, long Pushed, long? BuildsOn)?> ReadToken(string token) =>
        await tokens.ReadFileToken(token) is { } claims && GetNumber(claims, PlayerClaim) is { } player && GetNumber(claims, TimeClaim) is { } saveTime
            ? ((int)player, saveTime, GetNumber(claims, BuildsOnClaim))
            : null;

    static long? GetNumber(IDictionary<string, object> claims, string name) =>
        claims.TryGetValue(name, out object? value) && long.TryParse($"{value}", CultureInfo.InvariantCulture, out long number) ? number : null;
}
