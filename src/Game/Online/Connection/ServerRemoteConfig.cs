using Mirevale.Online.CloudSaves;

namespace Mirevale.Online.Connection;

public class ServerRemoteConfig : RemoteConfigBase
{
    public Dictionary<string, ServerEndpoint> ApiEndpoints = [];   // keyed by environment name
    public CloudSaveConfig CloudSave = new();
    public TimeSpan ClientSyncInterval;
    public string? PrivacyUrl;
    public string? TermsUrl;

    /// <summary>Whether players can link their Discord accounts.</summary>
    public bool HasDiscord;

    /// <summary>The address of a service that recognises devices on which an invitation has been opened. If null, no device information is sent.</summary>
    public string? ReferrerUrl;
}
