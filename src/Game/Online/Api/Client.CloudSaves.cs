namespace Mirevale.Online.Api;

/// <summary>The player's save, kept on the server of somebody else.</summary>
public partial class Client
{
    void OnCloudSavePushTimer() => _cloudSavePushTimer.Start();
}
