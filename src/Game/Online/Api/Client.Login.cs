using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;
using Mirevale.Services.Push;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.Api;

/// <summary>How a session begins, and what happens when it ends.</summary>
public partial class Client
{
    Task _login = Task.CompletedTask;
    Task<bool> _renewal = Task.FromResult(false);

    /// <summary>How often he has closed the screen without signing in.</summary>
    int _dismissedSignIns;

    /// <summary>See <see cref="PlayerData.Person"/>. Null for a guest, and who signs in without an address.</summary>
    static string? Person => ServerChoice.IsOwn ? ServerEnvironment.own
        : Prefs.Text(LoginController_Email.LastAddressKey) is { Length: > 0 } address ? DeviceSecret.Hash(address.ToLowerInvariant()) : null;

    /// <summary>One attempt at a time: a second one sees first what has come of the other, and doesn't ask again what he has just refused.</summary>
    /// <param name="getAccessToText">What a full account is needed for.</param>
    /// <param name="isUserInitiated">Otherwise the player sees nothing of it, whatever happens.</param>
    public async Task TryToLogin(string getAccessToText, bool needsFullAccount, bool isUserInitiated = true)
    {
        int dismissedSignIns = _dismissedSignIns;
        while (!_login.IsCompleted)
            await _login;
        if (needsFullAccount ? IsFullAccount : IsLoggedIn.Value)
            return;
        _login = LogIn(getAccessToText, needsFullAccount, isUserInitiated && dismissedSignIns == _dismissedSignIns);
        await _login;
    }

    /// <summary>
    /// With the session of the last time, if it still holds. On his own server he is its owner without being asked; elsewhere a guest, until he signs in.
    /// Who has signed in before isn't made a guest behind his back.
    /// </summary>
    async Task LogIn(string getAccessToText, bool needsFullAccount, bool isUserInitiated)
    {
        bool hasAccount = Game.Data.Player.LastOnlineId > PlayerModel.GuestId;
        if (JwtIsReady && (hasAccount || !needsFullAccount))
        {
            if (!(await GetLocalPlayerProfileAndFinishLoggingIn(isUserInitiated)).IsUnauthorized)
                return;
            ClearJwt();
        }
        bool mustSignIn = !ServerChoice.IsOwn && (hasAccount || needsFullAccount);
        if (mustSignIn && !isUserInitiated)
            return;
        Response<AuthResponse> response = mustSignIn ? await SignIn(getAccessToText) : await LogInAsGuest(isUserInitiated);
        if (response.Value is not { } session)
        {
            _dismissedSignIns += mustSignIn ? 1 : 0;
            return;
        }
        SetJwtFromAuthResponse(session);
        if (_api.JwtHasToken)
            await GetLocalPlayerProfileAndFinishLoggingIn(isUserInitiated);
        else if (isUserInitiated)
            ShowRefusal(session.Message);
    }

    static void ShowRefusal(string? reason) =>
        MessageScreen.Warning(MFormat.Localize("SignIn.Refused"), MFormat.Localize(reason == GameCommon.BannedReason ? "SignIn.Banned" : "msg.unknown_error"));

    async Task<Response<AuthResponse>> LogInAsGuest(bool isUserInitiated)
    {
        using DisposableAction? busy = Busy("OverlayText.SigningIn", isUserInitiated);
        return await Auth_Guest(isUserInitiated);
    }

    /// <summary>An empty failure if he closes the screen.</summary>
    static Task<Response<AuthResponse>> SignIn(string getAccessToText)
    {
        var response = new TaskCompletionSource<Response<AuthResponse>>();
        ScreenManager.inst.Create(new LoginScreenData { GetAccessToText = getAccessToText, LoginEvent = response.SetResult });
        return response.Task;
    }

    void SetJwtFromAuthResponse(AuthResponse response)
    {
        if (response.Success)
            _api.SetJwtToken(response.Token!, response.ExpiresAtUtc);
        else
            ClearJwt();
    }

    async Task<Response<AccountLoginResponse>> GetLocalPlayerProfileAndFinishLoggingIn(bool isUserInitiated)
    {
        IsLoggedIn.Value = false;
        Response<AccountLoginResponse> response;
        using (Busy("OverlayText.LoadingProfile", isUserInitiated))
            response = await AccountLogin(new()
            {
                Language = Game.Language,
                GuestToken = GuestToken.Get(),
                Platform = Utils.Platform,
                DeviceId = DeviceGuid.GetGuid(),
                TimeZoneOffset = (float)TimeZoneInfo.Local.GetUtcOffset(Clock.UtcNow).TotalHours,
            }, isUserInitiated);
        if (response.Value?.Player is { } player)
            await FinishLoggingIn(player, isUserInitiated);
        else if (!response.IsUnauthorized)
            _log.Error("Error getting player profile!");
        return response;
    }

    /// <summary>What waited for him to be known goes out now, and what waits for him there comes in. If another one's session has ended in this game, it isn't his: it waits for that one, and a new game begins.</summary>
    async Task FinishLoggingIn(PlayerModel player, bool isUserInitiated)
    {
        PlayerData previous = Game.Data.Player, current = new() { LatestModel = player, UnsentProfile = previous.UnsentProfile, LastOnlineId = player.Id, Person = Person };
        bool isUnclaimed = Game.Data.Meta.Marks.Count == 0;   // new, or kept and brought back, wherever that was: it is his who plays it
        if (previous.LatestModel is { Id: > PlayerModel.GuestId } && !previous.IsSamePlayerAs(current) && !isUnclaimed)
        {
            if (await Game.Inst.BeginNewGame(keepClientAuthState: true))
                UINotificationManager.inst.Create(MFormat.Localize("CloudSave.OtherWaits"), Color.White, "Default");
            return;
        }
        previous.CopyAccountFrom(current);
        if (isUnclaimed)
            Game.Data.Meta.Mark(null);
        (player.Profile ??= new()).Apply(previous.UnsentProfile);
        PlayerManager.SetPlayer(player);
        IsLoggedIn.Value = true;   // whoever follows it asks who he is
        if (IsFullAccount)
        {
            SyncProfileFromDataToLocalAndRemote();
            SendStats();   // boards count what he gains from here on
            EconomyManager.Inst.FinishPurchases().Forget();
        }
        InboxManager.Inst.FetchIfDue();
        if (PushTokenService.Inst == null)
            new PushTokenService(new NoPushService()).Init();
        if (IsFullAccount)
            PushTokenService.Inst!.TrySendPushToken().Forget();
        if (HasCloudSave)
            TryPullCloudSave(isUserInitiated).Forget();
        if (IsFullAccount && isUserInitiated)
            TryRequestSetUsername();
    }

    /// <summary>Who has just signed in says what others shall call him. His own server waits until he presses his card.</summary>
    void TryRequestSetUsername()
    {
        if (Game.IsMenu && !ServerChoice.IsOwn && string.IsNullOrEmpty(PlayerManager.Current!.Username))
            ScreenManager.inst.Create(new EnterUsernameScreenData());
    }

    /// <summary>Calls that find out together share one renewal. A login that meets a session without worth begins anew by itself.</summary>
    /// <param name="reason">The server's, if it has one.</param>
    Task<bool> OnTokenExpiredAsync(string? reason)
    {
        if (reason == GameCommon.BannedReason)
            EndBannedSession().Forget();
        if (reason == GameCommon.BannedReason || IsSignedOut && !IsLoggedIn.Value || !_login.IsCompleted)
            return Task.FromResult(false);
        if (_renewal.IsCompleted)
            _renewal = RenewSession();
        return _renewal;
    }

    /// <summary>Told once, and not in a flight.</summary>
    async Task EndBannedSession()
    {
        if (!_api.JwtHasToken)
            return;
        IsLoggedIn.Value = false;
        ClearJwt();
        if (!Game.IsMenu)
            await After.True(static () => Game.IsMenu);
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        MessageScreen.OK(MFormat.Localize("SessionTimeout.Title"), MFormat.Localize("SignIn.Banned"));
    }

    /// <summary>Nobody is disturbed in a flight: there the call fails, and the next menu logs in.</summary>
    async Task<bool> RenewSession()
    {
        _log.Error("OnTokenExpiredAsync!");
        IsLoggedIn.Value = false;
        ClearJwt();
        if (!Game.IsMenu)
            return false;
        int player = PlayerManager.Current!.Id;
        await ShowSessionTimedoutMessage();
        await TryToLogin("", needsFullAccount: false);
        return IsLoggedIn.Value && PlayerManager.Current.Id == player;   // another one hasn't asked for it
    }

    static Task ShowSessionTimedoutMessage()
    {
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        var closed = new TaskCompletionSource();
        MessageScreen.OK(MFormat.Localize("SessionTimeout.Title"), MFormat.Localize("SessionTimeout"), closed.SetResult);
        return closed.Task;
    }

    static DisposableAction? Busy(string text, bool isShown) => isShown ? OverlayUI.inst.ShowBusy(text) : null;
}
