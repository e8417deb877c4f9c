namespace Mirevale.Menus.Socials;

/// <summary>A page that is worth a reward to open.</summary>
public class SocialOffer : SocialButton
{
    public Reward? OpenReward;

    /// <summary>By its Id is known who was paid for it.</summary>
    public override bool IsUsable => base.IsUsable && Id != null && OpenReward != null;
}
