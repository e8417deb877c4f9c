namespace Mirevale.Core.Startup;

/// <summary>Tells the game whether it needs an update. Sent by the server.</summary>
public class MainGameConfig
{
    public string? LatestVersion;
    public string? MinAllowedVersion;   // older versions can't be played any more

    public string? PlayerCountry;
    public Dictionary<string, string> UpdateUrls = [];   // by platform; "unknown" for all others
}
