using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Socials;

/// <summary>Copies links to the clipboard, so the player can share them with friends.</summary>
public class SocialsManager : Component
{
    const string InviteTexts = "Invite.Share.Text_", MapTexts = "Socials.ShareMap.";

    public static SocialsManager Inst;

    /// <summary>Returns how many coins the player earns for an invitation, e.g. "+100".</summary>
    public static string GetInviteCoinsShareText() => $"+{MFormat.Amount(GameCommon.InviteRefBonusCoins)}";

    public static string GetInviteCoinsRichText() => GetInviteCoinsShareText() + MFormat.CurrencyIconStr(CurrencyType.Coins);

    /// <summary>A link that rewards both the player and anyone who signs up with it.</summary>
    public static string InviteLink => SharedUtils.GetInviteLink(ServerChoice.Endpoint.ServerUrl!, Network.ApiClient!.PlayerManager.Current!.Id);

    public void Init() => Inst = this;

    public void ShareInviteLink()
    {
        string textKey = MRandom.GetRandom<string>([.. MFormat.GetLocalizationKeys().Where(static key => key.Contains(InviteTexts))]);
        CopyToClipboard(MFormat.Localize(textKey, GetInviteCoinsShareText()), InviteLink);
    }

    /// <summary>Copies a link to a map. The text is different if the player built the map themselves.</summary>
    public void ShareMap(IPublishedMap map)
    {
        bool isOwn = map.Creator?.Id == Network.ApiClient!.PlayerManager.Current!.Id;
        string textKey = MRandom.GetRandom<string>([.. MFormat.GetLocalizationKeys().Where(key => key.Contains(MapTexts) && key.Contains("Self") == isOwn)]);
        CopyToClipboard(MFormat.Localize(textKey), SharedUtils.GetMapUrl(ServerChoice.Endpoint.ServerUrl!, map.Id));
    }

    static void CopyToClipboard(string message, string link)
    {
        App.Clipboard = $"{message}\n{link}";
        UINotificationManager.inst.Create(MFormat.Localize("LinkIsCopied", link), Color.White, "Default");
    }
}
