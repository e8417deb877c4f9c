namespace Tolvar.Shared;

/// <summary>Limits and names shared by the game and the server.</summary>
public static class GameCommon
{
    public const int MinCommentLength = 1;
    public const int MaxCommentLength = 200;
    public const int MinDescriptionLength = 0;
    public const int MaxDescriptionLength = 100;
    public const int MinMapNameLength = 1;
    public const int MaxMapNameLength = 40;
    public const int MaxTagsPerMap = 3;
    public const int MaxScreenshotsPerMap = 3;
    public const int MaxReportReasons = 3;
    public const int MinMapPrice = 0;
    public const int MaxMapPrice = 1000;
    public const int InviteRefBonusCoins = 50;
    public const int CreateAccountCoinsBonus = 10;
    public const int PlatformCutPercent = 30;
    public const int MapPublishCapPerDay = 5;
    public const int LeaderboardResultsCount = 20;
    public const int FetchRewardsBatchSize = 50;

    /// <summary>The maximum length of lists in messages between game and server. Any further items are ignored.</summary>
    public const int MaxListLength = 1000;

    public const long MaxMapSizeBytes = 10 * 1024 * 1024;

    /// <summary>The maximum width and height of images from untrusted sources, in pixels. Without a limit, a file of a few kilobytes could unpack to a gigabyte.</summary>
    public const int MaxPictureSide = 2048;

    /// <summary>The size in bytes below which an image file must be broken.</summary>
    public const long AbsurdlySmallImageSize = 128;

    /// <summary>The player statistic "CreatedAt" counts hours from this date.</summary>
    public static readonly DateTime BaselineDate = new(2025, 10, 1);

    public const string AndroidPackageName = "mirevale";
    public const string ProjectId = "mirevale";
    public const string GameNameShort = "Mirevale";
    public const string JsonEmptyObject = "{}";
    public const string RefCodeParam = "REF_CODE";
    public const string FullRefCodeParam = RefCodeParam + "=";
    public const string AdminKeyHeader = "X-Admin-Key";

    /// <summary>The response header that says why a session ended.</summary>
    public const string ReasonHeader = "X-Reason";

    /// <summary>The value of <see cref="ReasonHeader"/> for banned players, and the message they receive when they try to sign in.</summary>
    public const string BannedReason = "Banned";
}
