using Mirevale.Data.AssetRefs;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Settings;

/// <summary>Links the player's account to their Discord account.</summary>
public class DiscordSettings : Component
{
    static readonly GetPlayerDataArgs ExternalAccountsArgs = new() { IncludeExternalAccounts = true };

    public MButton LinkButton;
    public MButton UnlinkButton;
    public SceneObject LinkedMark;

    static Client Client => Network.ApiClient!;

    static PlayerModel Player => Client.PlayerManager.Current!;

    static ExternalAccountDto? Account => Player.ExternalAccounts.Find(static account => account.Platform == ExternalAccountPlatform.Discord);

    public void Init()
    {
        LinkButton.OnClickEvent += () => Link().Forget();
        UnlinkButton.OnClickEvent += () => Unlink().Forget();
    }

    public void Draw()
    {
        ExternalAccountDto? account = Account;
        LinkedMark.Active = UnlinkButton.Object.Active = account != null;
        LinkButton.Text!.Text = account == null
            ? MFormat.Localize("Button.LinkDiscord")
            : $"{MFormat.Localize("Button.DiscordIsLinked")}\n{$"({RichText.Escape(account.Username ?? "")})".Color(MAssets.GetColor("DiscordUsername"))}";
    }

    /// <summary>Asks for consent in the browser, and continues when the player returns to the game's window.</summary>
    async Task Link()
    {
        if (Account != null)
            return;
        Response<DiscordConnectResponse> response;
        using (OverlayUI.inst.ShowBusy("Overlay.Loading"))
            response = await Client.DiscordConnect();
        if (response.Value is not { Success: true, OAuthURL: { } page })
        {
            MessageScreen.Error(MFormat.Localize("FailedToLinkDiscord"));
            return;
        }
        using (OverlayUI.inst.ShowBusy("Verifying"))
        {
            Game.OpenURL(page);
            do
                await After.RealSeconds(0.5f);
            while (!App.HasFocus);
            if ((await Client.GetPlayerData(new() { Args = ExternalAccountsArgs })).Value?.Player is { } player)
                Player.ExternalAccounts = player.ExternalAccounts;
            Draw();
        }
    }

    async Task Unlink()
    {
        ExternalAccountDto account = Account!;
        Response<DiscordDisconnectResponse> response;
        using (OverlayUI.inst.ShowBusy("Overlay.Loading"))
            response = await Client.DiscordDisconnect();
        if (response.Value is { Success: true })
        {
            Player.ExternalAccounts.Remove(account);
            UINotificationManager.inst.Create(MFormat.Localize("Message.DiscordIsUnlinked"), MAssets.Colors.TextNotificationGreen, "Default");
        }
        else
            MessageScreen.Error(MFormat.Localize("RequestHasFailed"));
        Draw();
    }

    internal static DiscordSettings Build(MButton link)
    {
        var discord = new DiscordSettings { LinkButton = link, UnlinkButton = UiKit.IconButton("close", 44), LinkedMark = UiKit.Icon("check", 32).Object };
        link.Text!.FontSize = 16;
        UiKit.Row(UiKit.Line("Account.Discord").Growing(), discord.LinkedMark, discord.UnlinkButton, link).Add(discord);
        return discord;
    }
}
