using Mirevale.Online.CloudSaves;

namespace Mirevale.Online.Connection;

public class ServerRemoteConfig : RemoteConfigBase
{
    public Dictionary<string, ServerEndpoint> ApiEndpoints = [];   // by environment name
    public CloudSaveConfig CloudSave = new();
    public TimeSpan ClientSyncInterval;
    public string? PrivacyUrl;
    public string? TermsUrl;

    /// <summary>Whether players can link their Discord accounts.</summary>
    public bool HasDiscord;

    /// <summary>A service that recognises devices on which an invitation has been opened. If null, no information about the device is sent.</summary>
    public string? ReferrerUrl;
}
