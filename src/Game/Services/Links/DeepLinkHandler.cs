using Mirevale.Editor.Tools;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Main;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;
using Mirevale.Online.SignIn;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Services.Links;

/// <summary>Follows links that came with the start, from a second one, or out of the clipboard. They wait until the player is in the menu, where the game has a server, and has answered what he is asked there.</summary>
public class DeepLinkHandler
{
    static readonly EditorShortcut Paste = new() { key = "V", ctrl = true };

    readonly EngineLogger _log = new("DeepLinkHandler");

    /// <summary>He plays, and has read that his link comes later.</summary>
    bool _isWaiting;

    public void Tick()
    {
        if (Game.gameMode is not { IsRunning: true } mode)
            return;
        bool waits = mode is not GM_Menu && App.OpenRequests.Exists(App.IsWebAddress);
        if (waits && !_isWaiting)
            Tell("Link.Later");
        _isWaiting = waits;
        if (mode is not GM_Menu)
            return;
        if (Paste.IsPressed)
            TakeFromClipboard();
        if (ScreenManager.inst.HasDialog || App.OpenRequests.Find(App.IsWebAddress) is not { } link)
            return;
        App.OpenRequests.RemoveAll(link.Equals);   // he may have clicked it several times
        HandleDeepLink(link);
    }

    public void HandleDeepLink(string link)
    {
        _log.Info($"Trying to handle '{link}'");
        try
        {
            if (ServerLink.Read(link) is { } known)
                Follow(known, link);
            else
                GiveUp($"Unknown DeepLink format! {link}");
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException)
        {
            GiveUp($"Can't handle DeepLink:\n{e}");
        }
    }

    /// <summary>Friends send it with a few words.</summary>
    static void TakeFromClipboard()
    {
        if (Array.Find(App.Clipboard.Split(), App.IsWebAddress) is { } link)
            App.OpenRequests.Add(link);
        else
            Tell("Link.None");
    }

    void Follow(ServerLink link, string text)
    {
        _log.Info($"Handling '/{link.Kind}' Deep Link!");
        if (!ServerSearch.Possible(link.Server).Contains(ServerChoice.Endpoint.ServerUrl))
            GoTo(link.Server, text).Forget();
        else if (link.Kind == ServerLink.Player)
            HandlePlayer(link.Id).Forget();
        else if (link.Kind == ServerLink.Map)
            HandleMap(link.Id).Forget();
        else
            HandleInvitation(link.Id).Forget();
    }

    /// <summary>From there it leads on to its aim.</summary>
    static async Task GoTo(string server, string link)
    {
        if (!await ServerMove.Ask(MFormat.Localize("Link.Elsewhere", RichText.Escape(new Uri(server).Authority))))
            return;
        string? found;
        using (OverlayUI.inst.Busy("Server.Searching"))
            found = await ServerSearch.Find(server);
        if (found != null)
            await ServerMove.GoTo(found, link);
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

    /// <summary>Who has no account yet makes one. The friend's code then waits for him where it is asked for. Who has one may still be new enough to name him.</summary>
    static async Task HandleInvitation(int friend)
    {
        string code = SharedUtils.EncodeIdToBase36(friend);
        InstallReferrer.Keep(code);
        Client client = Network.ApiClient!;
        await client.TryToLogin("", needsFullAccount: false);
        if (client.IsFullAccount && (await client.CheckReferrer(new() { ReferrerCode = code })).Value?.Type == ClaimReferrerResponse.Outcome.Success)
            ScreenManager.inst.Create(new EnterReferrerScreenData());
        else if (client.IsFullAccount)
            await HandlePlayer(friend);
        else if (client.IsLoggedIn.Value)
            await client.TryToLogin(MFormat.Localize("Link.Invitation"), needsFullAccount: true);
    }

    void GiveUp(string why)
    {
        _log.Error(why);
        Tell("Link.Bad");
    }

    static void Tell(string key) => UINotificationManager.inst.Create(MFormat.Localize(key), Color.White, "Default");
}
