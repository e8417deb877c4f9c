namespace Mirevale.Menus.Socials;

public enum SocialOfferState
{
    None = 0,
    Checking = 1,
    Claimed = 2,
}
