namespace Korvo.Ads.Core;

public class AdShowResponse(AdShowResponseType type)
{
    public AdShowResponseType Type = type;
}
