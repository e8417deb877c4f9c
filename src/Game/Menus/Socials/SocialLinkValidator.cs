using Mirevale.Data;

namespace Mirevale.Menus.Socials;

/// <summary>Checks that the links in the game's files lead to websites, because any other address could start a program. Offers also need a reward.</summary>
static class SocialLinkValidator
{
    public static IEnumerable<string> Validate()
    {
        var configs = new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer);
        return ValidateLinks([.. configs.Get<SocialsRemoteConfig>().MenuButtons, .. configs.Get<SocialsWithRewardRemoteConfig>().Offers]);
    }

    public static IEnumerable<string> ValidateLinks(IEnumerable<SocialButton> links) =>
        links.Where(static link => !link.IsUsable).Select(static link => $"The link '{link.Id}' needs a picture and a web address, and if it is an offer, an ID and a reward. Its URL is '{link.URL}'.");
}
