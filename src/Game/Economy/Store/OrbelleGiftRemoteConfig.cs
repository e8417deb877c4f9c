namespace Mirevale.Economy.Store;

public class OrbelleGiftRemoteConfig : RemoteConfigBase
{
    public int ResetTimeInSeconds = 900;   // how long until the gifts are available again
    public List<OrbelleGiftStep> Steps = [];
}
