using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;
using Mirevale.Services.Push;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.Api;

/// <summary>Handles logins and ended sessions.</summary>
public partial class Client
{
    Task _loginTask = Task.CompletedTask;
    Task<bool> _renewalTask = Task.FromResult(false);

    /// <summary>The number of times the player has closed the sign-in screen without signing in.</summary>
    int _dismissedSignInCount;

    /// <summary>Whether a login has replaced the player since the program started or someone last used the sign-in screen.</summary>
    static bool _hasChangedPlayer;

    /// <summary>Identifies the player on this computer (see <see cref="PlayerData.Person"/>). On servers other than the player's own, null until they request a sign-in code by e-mail.</summary>
    static string? PersonId => ServerChoice.IsOwnServer ? ServerEnvironment.own
        : Prefs.Text(LoginController_Email.LastAddressKey) is { Length: > 0 } address ? DeviceSecret.Hash(address.ToLowerInvariant()) : null;

    /// <summary>Logs the player in if necessary. Waits for any login in progress first. If the player cancels that login, doesn't ask them again.</summary>
    /// <param name="getAccessToText">What the player needs an account for.</param>
    /// <param name="isUserInitiated">If false, the player isn't shown any screens or messages.</param>
    public async Task TryToLogin(string getAccessToText, bool needsFullAccount, bool isUserInitiated = true)
    {
        int previousCount = _dismissedSignInCount;
        while (!_loginTask.IsCompleted)
            await _loginTask;
        if (needsFullAccount ? IsFullAccount : IsLoggedIn.Value)
            return;
        _loginTask = LogIn(getAccessToText, needsFullAccount, isUserInitiated && previousCount == _dismissedSignInCount);
        await _loginTask;
    }

    /// <summary>Resumes the last session if possible. Otherwise, asks the player to sign in, except on their own server or if they have no account and don't need one now.</summary>
    async Task LogIn(string getAccessToText, bool needsFullAccount, bool isUserInitiated)
    {
        bool hasAccount = Game.Data.Player.LastOnlineId > PlayerModel.GuestId;   // players with an account must never become guests
        if (JwtIsReady && (hasAccount || !needsFullAccount))
        {
            if (!(await GetLocalPlayerProfileAndFinishLoggingIn(isUserInitiated)).IsUnauthorized)
                return;
            ClearJwt();
        }
        bool mustSignIn = !ServerChoice.IsOwnServer && (hasAccount || needsFullAccount);
        if (mustSignIn && !isUserInitiated)
            return;
        Response<AuthResponse> response = mustSignIn ? await SignIn(getAccessToText) : await LogInAsGuest(isUserInitiated);
        if (response.Value is not { } session)
        {
            _dismissedSignInCount += mustSignIn ? 1 : 0;
            return;
        }
        if (mustSignIn)
            _hasChangedPlayer = false;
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
        using DisposableAction? busy = ShowBusyIf("OverlayText.SigningIn", isUserInitiated);
        return await Auth_Guest(isUserInitiated);
    }

    /// <summary>Opens the sign-in screen. Returns an empty response if the player closes it.</summary>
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
        using (ShowBusyIf("OverlayText.LoadingProfile", isUserInitiated))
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

    /// <summary>Syncs the game with the player's account. If the current save belongs to someone else, puts it aside and starts a new game.</summary>
    async Task FinishLoggingIn(PlayerModel player, bool isUserInitiated)
    {
        PlayerData previous = Game.Data.Player, current = new() { LatestModel = player, UnsentProfile = previous.UnsentProfile, LastOnlineId = player.Id, Person = PersonId };
        bool isUnclaimed = Game.Data.Meta.Marks.Count == 0;   // new and restored saves belong to the current player
        if (previous.LatestModel is { Id: > PlayerModel.GuestId } && !previous.IsSamePlayerAs(current) && !isUnclaimed)
        {
            if (_hasChangedPlayer)   // a hostile server could go on forever and fill the disk with saves
            {
                _log.Warning($"Signing out because the server has changed the player again, now to {player.Id}.");
                ClearJwt();
                return;
            }
            _hasChangedPlayer = true;
            if (await Game.Inst.BeginNewGame(keepClientAuthState: true))
                UINotificationManager.inst.Create(MFormat.Localize("CloudSave.OtherWaits"), Color.White, "Default");
            return;
        }
        previous.CopyAccountFrom(current);
        if (isUnclaimed)
            Game.Data.Meta.Mark(null);
        (player.Profile ??= new()).Apply(previous.UnsentProfile);
        PlayerManager.SetPlayer(player);
        IsLoggedIn.Value = true;   // set last, because its handlers need the player
        if (IsFullAccount)
        {
            SyncProfileFromDataToLocalAndRemote();
            SendStats();   // sets the baseline for leaderboards, which only count later progress
            EconomyManager.Inst.FinishPendingPurchases().Forget();
        }
        InboxManager.Inst.FetchIfDue();
        if (PushTokenService.Inst == null)
            new PushTokenService(new NoPushService()).Init();
        if (IsFullAccount)
            PushTokenService.Inst!.TrySendPushToken().Forget();
        if (UsesCloudSaves)
            TryPullCloudSave(isUserInitiated).Forget();
        if (IsFullAccount && isUserInitiated)
            TryRequestSetUsername();
    }

    /// <summary>Asks the player to choose a name after signing in. On their own server, they can do that later.</summary>
    void TryRequestSetUsername()
    {
        if (Game.IsMenu && !ServerChoice.IsOwnServer && string.IsNullOrEmpty(PlayerManager.Current!.Username))
            ScreenManager.inst.Create(new EnterUsernameScreenData());
    }

    /// <summary>Renews the session after the server has rejected the token. Requests that fail at the same time share one attempt.</summary>
    /// <param name="reason">The server's reason, if it gave one.</param>
    Task<bool> OnTokenExpiredAsync(string? reason)
    {
        if (reason == GameCommon.BannedReason)
            EndBannedSession().Forget();
        if (reason == GameCommon.BannedReason || IsSignedOut && !IsLoggedIn.Value || !_loginTask.IsCompleted)
            return Task.FromResult(false);
        if (_renewalTask.IsCompleted)
            _renewalTask = RenewSession();
        return _renewalTask;
    }

    /// <summary>Signs out a banned player. Tells them once they're back in the menu.</summary>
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

    /// <summary>Asks the player to sign in again. Doesn't interrupt a level: there, the request just fails.</summary>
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
        return IsLoggedIn.Value && PlayerManager.Current.Id == player;   // never repeat the request for a different player
    }

    static Task ShowSessionTimedoutMessage()
    {
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        var dialogClosed = new TaskCompletionSource();
        MessageScreen.OK(MFormat.Localize("SessionTimeout.Title"), MFormat.Localize("SessionTimeout"), dialogClosed.SetResult);
        return dialogClosed.Task;
    }

    static DisposableAction? ShowBusyIf(string text, bool condition) => condition ? OverlayUI.inst.ShowBusy(text) : null;

    [AtStart]
    static void ResetStatics() => _hasChangedPlayer = false;
}
