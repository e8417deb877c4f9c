using Mirevale.Online.CloudSaves;

namespace Mirevale.Online.Connection;

public class ServerRemoteConfig : RemoteConfigBase
{
    /// <summary>By the name of the environment.</summary>
    public Dictionary<string, ServerEndpoint> ApiEndpoints = [];

    public CloudSaveConfig CloudSave = new();
    public TimeSpan ClientSyncInterval;
    public string? PrivacyUrl;
    public string? TermsUrl;

    /// <summary>Its players can link their Discord accounts.</summary>
    public bool HasDiscord;

    /// <summary>Of a service that recognises devices on which somebody has opened an invitation. Nothing is described to anybody without it.</summary>
    public string? ReferrerUrl;
}
