using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Recognises links to YouTube videos and reads a video's metadata.</summary>
public static partial class YouTubeHelper
{
    [GeneratedRegex(@"(?i:youtube\.com/(?:watch\?v=|embed/|shorts/)|youtu\.be/)([A-Za-z0-9_-]{11})")]
    private static partial Regex VideoRegex { get; }

    public static bool TryExtractVideoId(string? url, [NotNullWhen(true)] out string? videoId)
    {
        Match match = VideoRegex.Match(url ?? "");
        videoId = match.Success ? match.Groups[1].Value : null;
        return match.Success;
    }

    public static string GetWatchUrl(string videoId) => $"https://www.youtube.com/watch?v={videoId}";

    public static string ThumbnailUrl(string videoId) => $"https://img.youtube.com/vi/{videoId}/mqdefault.jpg";

    public static string MetaUrl(string videoId) => $"https://www.youtube.com/oembed?url={GetWatchUrl(videoId)}&format=json";

    public static JObject ParseMeta(string metaJson) => JObject.Parse(metaJson);

    public static string? GetVideoTitle(string metaJson) => (string?)ParseMeta(metaJson)["title"];

    /// <summary>Checks that the title of a map's video mentions the game.</summary>
    public static YouTubeVerify VerifyVideo(string metaJson)
    {
        try
        {
            string title = GetVideoTitle(metaJson) ?? throw new FormatException("The video has no title.");
            return title.Contains(GameCommon.GameNameShort, StringComparison.OrdinalIgnoreCase)
                ? new YouTubeVerify { Type = YouTubeVerify.ResultType.Success, Title = title }
                : new YouTubeVerify { Type = YouTubeVerify.ResultType.GameNameMissing, Title = title, Message = title };
        }
        catch (Exception)
        {
            return new YouTubeVerify { Type = YouTubeVerify.ResultType.UnknownError };
        }
    }

    public class YouTubeVerify
    {
        public ResultType Type;
        public string? Message;
        public string? Title;

        public enum ResultType { Success, UnknownError, GameNameMissing }
    }
}
