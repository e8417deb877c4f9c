namespace Mirevale.Core.Configuration;

public enum SocialOfferState
{
    None = 0,
    Checking = 1,
    Claimed = 2,
}
