namespace Mirevale.Core.Configuration;

public class SocialOfferData
{
    public string? Id;
    public SocialOfferState State;
    public SerializableDateTime CheckTime = new(Clock.Utc.ToLocalTime());
}
