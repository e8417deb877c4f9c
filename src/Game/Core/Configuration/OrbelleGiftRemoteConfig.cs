namespace Mirevale.Core.Configuration;

public class OrbelleGiftRemoteConfig : RemoteConfigBase
{
    /// <summary>The gifts are offered again after this time.</summary>
    public int ResetTimeInSeconds = 900;

    public List<OrbelleGiftStep> Steps = [];
}
