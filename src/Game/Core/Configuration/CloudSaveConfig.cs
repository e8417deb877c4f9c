namespace Mirevale.Core.Configuration;

public class CloudSaveConfig
{
    public TimeSpan SyncInterval;
}
