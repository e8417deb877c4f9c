using Mirevale.Editor.Tools;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Main;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Services.Links;

/// <summary>Opens links, e.g. those passed to the game at launch, pasted by the player or clicked in the news. Waits until the player is in the menu and has closed all dialogs.</summary>
public class DeepLinkHandler
{
    static readonly EditorShortcut PasteShortcut = new() { key = "V", ctrl = true };

    readonly EngineLogger _log = new("DeepLinkHandler");

    /// <summary>Whether a link is waiting for the player to return to the menu. Keeps the player from being notified more than once.</summary>
    bool _hasPendingLink;

    public void Tick()
    {
        if (Game.gameMode is not { IsRunning: true } mode)
            return;
        bool hasPendingLink = mode is not GM_Menu && App.OpenRequests.Exists(App.IsWebAddress);
        if (hasPendingLink && !_hasPendingLink)
            ShowNotification("Link.Later");
        _hasPendingLink = hasPendingLink;
        if (mode is not GM_Menu)
            return;
        if (PasteShortcut.IsPressed)
            OpenFromClipboard();
        if (ScreenManager.inst.HasDialog || App.OpenRequests.Find(App.IsWebAddress) is not { } link)
            return;
        App.OpenRequests.RemoveAll(link.Equals);   // the player may have clicked the link several times
        HandleDeepLink(link);
    }

    public void HandleDeepLink(string link)
    {
        _log.Info($"Trying to handle '{link}'");
        try
        {
            if (ServerLink.Parse(link) is { } serverLink)
                Open(serverLink, link);
            else
                ReportError($"Unknown DeepLink format! {link}");
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException)
        {
            ReportError($"Can't handle DeepLink:\n{e}");
        }
    }

    /// <summary>Opens the first link in the clipboard, even if there is other text around it.</summary>
    static void OpenFromClipboard()
    {
        if (Array.Find(App.Clipboard.Split(), App.IsWebAddress) is { } link)
            App.OpenRequests.Add(link);
        else
            ShowNotification("Link.None");
    }

    void Open(ServerLink link, string url)
    {
        _log.Info($"Handling '/{link.Kind}' Deep Link!");
        if (!ServerSearch.GetCandidates(link.Server).Contains(ServerChoice.Endpoint.ServerUrl))
            SwitchServer(link.Server, url).Forget();
        else if (link.Kind == ServerLink.Player)
            HandlePlayer(link.Id).Forget();
        else if (link.Kind == ServerLink.Map)
            HandleMap(link.Id).Forget();
        else
            HandleInvitation(link.Id).Forget();
    }

    /// <summary>Asks the player to switch servers, then opens the link there.</summary>
    static async Task SwitchServer(string server, string link)
    {
        if (!await ServerSwitcher.ConfirmSwitch(MFormat.Localize("Link.Elsewhere", RichText.Escape(new Uri(server).Authority))))
            return;
        string? address;
        using (OverlayUI.inst.ShowBusy("Server.Searching"))
            address = await ServerSearch.FindServer(server);
        if (address != null)
            await ServerSwitcher.SwitchTo(address, link);
        else
            MessageScreen.Error(MFormat.Localize("Server.NotFound"));
    }

    static async Task HandlePlayer(int playerId)
    {
        if (await IsLoggedIn())
            await ClientMisc.Inst.OpenPlayerProfile(playerId);
    }

    static async Task HandleMap(int mapId)
    {
        if (await IsLoggedIn())
            await MapManager.inst.TryFetchAndOpenOnlineMap(mapId);
    }

    static async Task<bool> IsLoggedIn()
    {
        await Network.ApiClient!.TryToLogin("", needsFullAccount: false);
        return Network.ApiClient!.IsLoggedIn.Value;
    }

    /// <summary>Saves the friend's code and asks the player to create an account. Players with an account can claim the invitation or, if it's too late for that, see the friend's profile.</summary>
    static async Task HandleInvitation(int friendId)
    {
        string code = SharedUtils.EncodeIdToBase36(friendId);
        InstallReferrer.SaveCode(code);
        Client client = Network.ApiClient!;
        await client.TryToLogin("", needsFullAccount: false);
        if (client.IsFullAccount && (await client.CheckReferrer(new() { ReferrerCode = code })).Value?.Type == ClaimReferrerResponse.Outcome.Success)
            ScreenManager.inst.Create(new EnterReferrerScreenData());
        else if (client.IsFullAccount)
            await HandlePlayer(friendId);
        else if (client.IsLoggedIn.Value)
            await client.TryToLogin(MFormat.Localize("Link.Invitation"), needsFullAccount: true);
    }

    void ReportError(string message)
    {
        _log.Error(message);
        ShowNotification("Link.Bad");
    }

    static void ShowNotification(string key) => UINotificationManager.inst.Create(MFormat.Localize(key), Color.White, "Default");
}
