namespace Mirevale.Online.CloudSaves;

public class CloudSaveConfig
{
    public TimeSpan SyncInterval;
}
