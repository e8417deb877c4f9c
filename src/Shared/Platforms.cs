namespace Tolvar.Shared;

/// <summary>The names the server uses for the platforms the game runs on.</summary>
public static class Platforms
{
    public const string Android = "android";
    public const string iOS = "ios";
    public const string Web = "web";
    public const string MacOS = "macos";
    public const string Windows = "windows";
    public const string Unknown = "unknown";
}
