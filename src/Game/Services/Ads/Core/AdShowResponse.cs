namespace Korvo.Ads.Core;

/// <summary>What came of the wish to show an ad.</summary>
public class AdShowResponse(AdShowResponseType type)
{
    public AdShowResponseType Type = type;
}
