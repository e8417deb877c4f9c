namespace Mirevale.Menus.Socials;

/// <summary>The links on the main menu.</summary>
public class SocialsRemoteConfig : RemoteConfigBase
{
    public List<SocialButton> MenuButtons = [];
}
