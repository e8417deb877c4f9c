namespace Mirevale.Menus.Socials;

/// <summary>A link that pays the player a reward for opening it.</summary>
public class SocialOffer : SocialButton
{
    public Reward? OpenReward;

    /// <summary>Whether the offer is complete. It needs an ID, which records that the player has been paid.</summary>
    public override bool IsUsable => base.IsUsable && Id != null && OpenReward != null;
}
