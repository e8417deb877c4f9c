namespace Mirevale.Menus.Socials;

public class SocialsWithRewardRemoteConfig : RemoteConfigBase
{
    public List<SocialOffer> Offers = [];
}
