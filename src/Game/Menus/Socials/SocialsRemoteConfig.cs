namespace Mirevale.Menus.Socials;

public class SocialsRemoteConfig : RemoteConfigBase
{
    public List<SocialButton> MenuButtons = [];
}
