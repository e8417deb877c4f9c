namespace Mirevale.Menus.Socials;

/// <summary>A link that rewards the player for opening it.</summary>
public class SocialOffer : SocialButton
{
    public Reward? OpenReward;

    /// <summary>Whether the offer is complete. It needs an ID to remember that the player has claimed the reward.</summary>
    public override bool IsUsable => base.IsUsable && Id != null && OpenReward != null;
}
