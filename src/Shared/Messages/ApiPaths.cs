namespace Tolvar.Shared;

/// <summary>The paths of all server calls, relative to the server's address.</summary>
public static class ApiPaths
{
    public const string AuthGuest = "auth/login/guest";
    public const string AuthApple = "auth/login/apple";
    public const string AuthGooglePlay = "auth/login/google-play";
    public const string AuthPassword = "auth/login/password";
    public const string EmailSend = "auth/email/send";
    public const string EmailVerify = "auth/email/verify";

    public const string AccountLogin = "player/account-login";
    public const string AccountDelete = "player/account-delete";
    public const string PlayerGet = "player/get";
    public const string ProfileUpdate = "player/profile/update";
    public const string StatsUpdate = "player/stats/update";
    public const string UsernameSet = "player/username/set";
    public const string UsernameAvailable = "player/username/available";
    public const string ReferrerCheck = "player/referrer/check";
    public const string ReferrerClaim = "player/referrer/claim";
    public const string AuthCode = "player/auth-code";
    public const string CloudSavePush = "player/cloudsave/push";
    public const string CloudSavePull = "player/cloudsave/pull";
    public const string PushRegister = "push/register";
    public const string PushUnregister = "push/unregister";

    public const string MapsPublish = "maps/publish";
    public const string MapsList = "maps/list";
    public const string MapsGet = "maps/get";
    public const string MapsFeatured = "maps/featured";
    public const string MapsRate = "maps/rate";

    public const string MapsDownload = "maps/{0}/download";   // {0} is the map ID

    public const string CommentsPublish = "comments/publish";
    public const string CommentsList = "comments/list";
    public const string CommentsLike = "comments/like";

    public const string StorePurchase = "store/purchase";
    public const string StoreSpend = "store/spend";
    public const string AdsTestRewarded = "ads/test-rewarded";
    public const string RewardsFetch = "rewards/fetch";
    public const string RewardsClaim = "rewards/claim";
    public const string MessagesFetch = "servermessages/fetch";
    public const string MessagesRead = "servermessages/read";
    public const string LeaderboardGet = "leaderboard/get";
    public const string ReportsSubmit = "reports/submit";
    public const string ReportsList = "reports/list";
    public const string SocialSubmit = "social/submit";
    public const string DiscordConnect = "discord/connect";
    public const string DiscordDisconnect = "discord/disconnect";
}
