namespace Mirevale.Core.Configuration;

public class SocialsWithRewardRemoteConfig : RemoteConfigBase
{
    public List<SocialOffer> Offers = [];
}
