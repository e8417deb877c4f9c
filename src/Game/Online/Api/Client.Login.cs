using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Online.Reach;
using Mirevale.Online.SignIn;
using Mirevale.Services.Push;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Online.Api;

/// <summary>How a session begins, and what happens when it ends.</summary>
public partial class Client
{
    Task _login = Task.CompletedTask;
    Task<bool> _renewal = Task.FromResult(false);

    /// <summary>How often he has closed the screen without signing in.</summary>
    int _refusals;

    /// <summary>See <see cref="PlayerData.Person"/>. Null for a guest, and who signs in without an address.</summary>
    static string? Person => ServerChoice.IsOwn ? ServerEnvironment.own
        : Prefs.Text(LoginController_Email.LastAddressKey) is { Length: > 0 } address ? DeviceSecret.Hide(address.ToLowerInvariant()) : null;

    /// <summary>One attempt at a time: a second one sees first what has come of the other, and doesn't ask again what he has just refused.</summary>
    /// <param name="getAccessToText">What a full account is needed for.</param>
    /// <param name="isAskedFor">Otherwise the player sees nothing of it, whatever happens.</param>
    public async Task TryToLogin(string getAccessToText, bool needsFullAccount, bool isAskedFor = true)
    {
        int refusals = _refusals;
        while (!_login.IsCompleted)
            await _login;
        if (needsFullAccount ? IsFullAccount : IsLoggedIn.Value)
            return;
        _login = LogIn(getAccessToText, needsFullAccount, isAskedFor && refusals == _refusals);
        await _login;
    }

    /// <summary>
    /// With the session of the last time, if it still holds. On his own server he is its owner without being asked; elsewhere a guest, until he signs in.
    /// Who has signed in before isn't made a guest behind his back.
    /// </summary>
    async Task LogIn(string getAccessToText, bool needsFullAccount, bool isAskedFor)
    {
        bool hasAccount = Game.Data.Player.LastOnlineId > PlayerModel.GuestId;
        if (JwtIsReady && (hasAccount || !needsFullAccount))
        {
            if (!(await GetLocalPlayerProfileAndFinishLoggingIn(isAskedFor)).IsUnauthorized)
                return;
            ClearJwt();
        }
        bool mustSignIn = !ServerChoice.IsOwn && (hasAccount || needsFullAccount);
        if (mustSignIn && !isAskedFor)
            return;
        Response<AuthResponse> answer = mustSignIn ? await SignIn(getAccessToText) : await LogInAsGuest(isAskedFor);
        if (answer.Value is not { } session)
        {
            _refusals += mustSignIn ? 1 : 0;
            return;
        }
        SetJwtFromAuthResponse(session);
        if (_api.JwtHasToken)
            await GetLocalPlayerProfileAndFinishLoggingIn(isAskedFor);
        else if (isAskedFor)
            TellWhyNot(session.Message);
    }

    static void TellWhyNot(string? reason) =>
        MessageScreen.Refuse(MFormat.Localize("SignIn.Refused"), MFormat.Localize(reason == GameCommon.BannedReason ? "SignIn.Banned" : "msg.unknown_error"));

    async Task<Response<AuthResponse>> LogInAsGuest(bool isAskedFor)
    {
        using AtEnd? busy = Busy("OverlayText.SigningIn", isAskedFor);
        return await Auth_Guest(isAskedFor);
    }

    /// <summary>An empty failure if he closes the screen.</summary>
    static Task<Response<AuthResponse>> SignIn(string getAccessToText)
    {
        var answer = new TaskCompletionSource<Response<AuthResponse>>();
        ScreenManager.inst.Create(new LoginScreenData { GetAccessToText = getAccessToText, LoginEvent = answer.SetResult });
        return answer.Task;
    }

    void SetJwtFromAuthResponse(AuthResponse answer)
    {
        if (answer.Success)
            _api.SetJwtToken(answer.Token!, answer.ExpiresAtUtc);
        else
            ClearJwt();
    }

    async Task<Response<AccountLoginResponse>> GetLocalPlayerProfileAndFinishLoggingIn(bool isAskedFor)
    {
        IsLoggedIn.Value = false;
        Response<AccountLoginResponse> answer;
        using (Busy("OverlayText.LoadingProfile", isAskedFor))
            answer = await AccountLogin(new()
            {
                Language = Game.Language,
                GuestToken = GuestToken.Get(),
                Platform = Utils.Platform,
                DeviceId = DeviceGuid.GetGuid(),
                TimeZoneOffset = (float)TimeZoneInfo.Local.GetUtcOffset(Clock.UtcNow).TotalHours,
            }, isAskedFor);
        if (answer.Value?.Player is { } player)
            await FinishLoggingIn(player, isAskedFor);
        else if (!answer.IsUnauthorized)
            _log.Error("Error getting player profile!");
        return answer;
    }

    /// <summary>What waited for him to be known goes out now, and what waits for him there comes in. If another one's session has ended in this game, it isn't his: it waits for that one, and a new game begins.</summary>
    async Task FinishLoggingIn(PlayerModel player, bool isAskedFor)
    {
        PlayerData last = Game.Data.Player, present = new() { LatestModel = player, UnsentProfile = last.UnsentProfile, LastOnlineId = player.Id, Person = Person };
        bool isNobodys = Game.Data.Meta.Marks.Count == 0;   // new, or kept and brought back, wherever that was: it is his who plays it
        if (last.LatestModel is { Id: > PlayerModel.GuestId } && !last.IsSameAs(present) && !isNobodys)
        {
            if (await Game.Inst.BeginNewGame(keepClientAuthState: true))
                UINotificationManager.inst.Create(MFormat.Localize("CloudSave.OtherWaits"), Color.White, "Default");
            return;
        }
        last.TakeAccountOf(present);
        if (isNobodys)
            Game.Data.Meta.Mark(null);
        (player.Profile ??= new()).Apply(last.UnsentProfile);
        PlayerManager.SetPlayer(player);
        IsLoggedIn.Value = true;   // whoever follows it asks who he is
        if (IsFullAccount)
        {
            SyncProfileFromDataToLocalAndRemote();
            SendStats();   // boards count what he gains from here on
            EconomyManager.Inst.FinishPurchases().Forget();
        }
        InboxManager.Inst.LookIfDue();
        if (PushTokenService.Inst == null)
            new PushTokenService(new NoPushService()).Init();
        if (IsFullAccount)
            PushTokenService.Inst!.TrySendPushToken().Forget();
        if (HasCloudSave)
            TryPullCloudSave(isAskedFor).Forget();
        if (IsFullAccount && isAskedFor)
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

    static AtEnd? Busy(string text, bool isShown) => isShown ? OverlayUI.inst.Busy(text) : null;
}
