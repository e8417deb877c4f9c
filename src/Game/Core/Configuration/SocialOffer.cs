namespace Mirevale.Core.Configuration;

/// <summary>A page that is worth a reward to open.</summary>
public class SocialOffer
{
    public string? Id;
    public string? URL;
    public string? SpritePath;
    public Reward? OpenReward;
}
