namespace Mirevale.Economy.Store;

public class OrbelleGiftRemoteConfig : RemoteConfigBase
{
    /// <summary>The gifts are offered again after this time.</summary>
    public int ResetTimeInSeconds = 900;

    public List<OrbelleGiftStep> Steps = [];
}
