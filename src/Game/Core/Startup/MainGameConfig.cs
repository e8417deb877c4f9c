namespace Mirevale.Core.Startup;

/// <summary>What the backend says about the game's versions.</summary>
public class MainGameConfig
{
    public string? LatestVersion;

    /// <summary>The oldest that may still be played.</summary>
    public string? MinAllowedVersion;

    public string? PlayerCountry;

    /// <summary>Where to get the latest, by the name of the platform; "unknown" for all others.</summary>
    public Dictionary<string, string> UpdateUrls = [];
}
