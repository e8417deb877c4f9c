using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Socials;

/// <summary>Shares links with friends.</summary>
public class SocialsManager : Component
{
    const string InviteTexts = "Invite.Share.Text_", MapTexts = "Socials.ShareMap.";

    public static SocialsManager Inst;

    /// <summary>What an invitation pays.</summary>
    public static string GetInviteCoinsShareText() => $"+{MFormat.Amount(GameCommon.InviteRefBonusCoins)}";

    public static string GetInviteCoinsRichText() => GetInviteCoinsShareText() + MFormat.CurrencyIconStr(CurrencyType.Coins);

    /// <summary>Whoever signs in with it is rewarded, as is the player.</summary>
    public static string InviteLink => SharedUtils.GetInviteLink(ServerChoice.Endpoint.ServerUrl!, Network.ApiClient!.PlayerManager.Current!.Id);

    public void Init() => Inst = this;

    public void ShareInviteLink()
    {
        string text = MRandom.GetRandom<string>([.. MFormat.GetLocalizationKeys().Where(static key => key.Contains(InviteTexts))]);
        CopyToClipboard(MFormat.Localize(text, GetInviteCoinsShareText()), InviteLink);
    }

    /// <summary>Its maker speaks of it in other words than the rest.</summary>
    public void ShareMap(IPublishedMap map)
    {
        bool isOwn = map.Creator?.Id == Network.ApiClient!.PlayerManager.Current!.Id;
        string text = MRandom.GetRandom<string>([.. MFormat.GetLocalizationKeys().Where(key => key.Contains(MapTexts) && key.Contains("Self") == isOwn)]);
        CopyToClipboard(MFormat.Localize(text), SharedUtils.GetMapUrl(ServerChoice.Endpoint.ServerUrl!, map.Id));
    }

    static void CopyToClipboard(string text, string link)
    {
        App.Clipboard = $"{text}\n{link}";
        UINotificationManager.inst.Create(MFormat.Localize("LinkIsCopied", link), Color.White, "Default");
    }
}
