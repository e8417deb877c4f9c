using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Tolvar.Shared;

/// <summary>Recognises links to TikTok videos.</summary>
public static partial class TikTokHelper
{
    [GeneratedRegex("""
        ^(https?://(?:
            (?:www\.)?tiktok\.com/@[\w.-]+/video/[0-9]+   # standard
          | m\.tiktok\.com/v/[0-9]+\.html                 # mobile
          | vm\.tiktok\.com/[a-z0-9]+                     # short
          | (?:www\.)?tiktok\.com/t/[a-z0-9]+             # short, too
        ))(?:[/?\#].*)?\z
        """, RegexOptions.IgnoreCase | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex VideoRegex { get; }

    public static bool IsAnyTikTokVideoUrl(string? url) => TryExtractVideoUrl(url, out _);

    /// <summary>Extracts the video's URL, without anything that follows it.</summary>
    public static bool TryExtractVideoUrl(string? url, [NotNullWhen(true)] out string? videoUrl)
    {
        Match match = VideoRegex.Match(url ?? "");
        videoUrl = match.Success ? match.Groups[1].Value : null;
        return match.Success;
    }
}
