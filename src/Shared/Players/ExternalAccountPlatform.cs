namespace Tolvar.Shared;

public static class ExternalAccountPlatform
{
    public const string Discord = "discord";
    public const string YouTube = "youtube";
    public const string YouTubeChannel = "youtube_channel";
}
