namespace Korvo.Ads.Core;

/// <summary>The result of an attempt to show an ad.</summary>
public class AdShowResponse(AdShowResponseType type)
{
    public AdShowResponseType Type = type;
}
