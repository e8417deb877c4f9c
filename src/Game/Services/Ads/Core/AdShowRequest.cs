namespace Korvo.Ads.Core;

public class AdShowRequest
{
    public string AdType;
    public string Placement;
}
