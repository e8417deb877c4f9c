namespace Mirevale.Menus.Socials;

public class SocialOfferData
{
    public string? Id;
    public SocialOfferState State;
    public SerializableDateTime CheckTime = new(Clock.UtcNow.ToLocalTime());
}
