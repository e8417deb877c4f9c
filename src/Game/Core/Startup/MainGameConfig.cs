namespace Mirevale.Core.Startup;

/// <summary>The server's information about game updates.</summary>
public class MainGameConfig
{
    public string? LatestVersion;
    public string? MinAllowedVersion;   // older versions can't be played any more
    public string? PlayerCountry;
    public Dictionary<string, string> UpdateUrls = [];   // by platform; "unknown" for all others
}
