namespace Mirevale.Core.Configuration;

public class ServerRemoteConfig : RemoteConfigBase
{
    /// <summary>By the name of the environment.</summary>
    public Dictionary<string, ServerEndpoint> ApiEndpoints = [];

    public CloudSaveConfig CloudSave = new();
    public TimeSpan ClientSyncInterval;
    public string? PrivacyUrl;
    public string? TermsUrl;
}
