namespace Mirevale.Menus.Socials;

/// <summary>A page that is worth a reward to open.</summary>
public class SocialOffer : SocialButton
{
    public Reward? OpenReward;
}
