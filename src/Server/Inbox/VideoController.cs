using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using static Tolvar.Shared.SubmitSocialResponse;

namespace Mirevale.Server.Inbox;

/// <summary>Accepts links to videos about the game. Each video can only be submitted once. The host reviews the videos and pays for them.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class VideoController(SqliteConnection db, TimeProvider time) : ControllerBase
{
    const int MaxPerDay = 20;

    [Transaction, HttpPost(ApiPaths.SocialSubmit)]
    public SubmitSocialResponse Submit(SubmitSocialRequest request)
    {
        string url = request.Url?.Trim() ?? "";
        string? link = YouTubeHelper.TryExtractVideoId(url, out string? id) ? $"https://youtu.be/{id}" : TikTokHelper.TryExtractVideoUrl(url, out string? video) ? video : null;
        if (link == null)
            return new(Outcome.IncorrectLink);
        if (db.ExecuteScalar<int>("SELECT count(*) FROM videos WHERE player = @player AND time > @since", new { player = User.GetPlayerId(), since = time.GetUnixTimeAgo(TimeSpan.FromDays(1)) }) >= MaxPerDay)
            return new(Outcome.UnknownError);
        return new(db.Execute("INSERT INTO videos (player, time, link) VALUES (@player, @now, @link) ON CONFLICT DO NOTHING", new { player = User.GetPlayerId(), now = time.GetUnixTime(), link }) > 0
            ? Outcome.Success
            : Outcome.VideoAlreadySubmited);
    }
}
