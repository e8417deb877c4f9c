using Mirevale.Core.Storage;

namespace Mirevale.Online.Api;

/// <summary>API calls for players and their accounts.</summary>
public partial class Client
{
    public async Task<Response<AuthResponse>> Auth_Guest(bool isUserInitiated = true) =>
        (await _api.PostAsync<AuthResponse_Guest>(ApiPaths.AuthGuest, PatchAuthRequest(new AuthRequest_Guest()), RequestArgs.SigningIn with { ShouldNotifyPlayer = isUserInitiated })).Convert<AuthResponse>();

    public Task<Response<AuthResponse>> Auth_Apple(string identityToken) =>
        _api.PostAsync<AuthResponse>(ApiPaths.AuthApple, PatchAuthRequest(new AuthRequest_Apple { IdentityToken = identityToken }), RequestArgs.SigningIn);

    public Task<Response<AuthResponse>> Auth_GooglePlay(string token) =>
        _api.PostAsync<AuthResponse>(ApiPaths.AuthGooglePlay, PatchAuthRequest(new AuthRequest_GooglePlay { ServerAuthCode = token }), RequestArgs.SigningIn);

    public Task<Response<EmailSendCodeResponse>> LoginEmail_SendCode(string email) =>
        _api.PostAsync<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = email, Language = Game.Language, DeviceSecret = DeviceSecret.Get() }, RequestArgs.SigningIn);

    public Task<Response<AuthResponse_Email>> LoginEmail_VerifyCode(string email, string code) =>
        _api.PostAsync<AuthResponse_Email>(ApiPaths.EmailVerify, PatchAuthRequest(new AuthRequest_Email { Email = email, Otp = code, DeviceSecret = DeviceSecret.Get() }), RequestArgs.SigningIn);

    public Task<Response<AuthResponse_Password>> LoginPassword(AuthRequest_Password request) =>
        _api.PostAsync<AuthResponse_Password>(ApiPaths.AuthPassword, PatchAuthRequest(request), RequestArgs.SigningIn with { AuthorizeWithAdminKey = true });

    public Task<Response<AccountLoginResponse>> AccountLogin(AccountLoginRequest request, bool isUserInitiated = true) =>
        _api.PostAsync<AccountLoginResponse>(ApiPaths.AccountLogin, request, RequestArgs.Saving with { ShouldNotifyPlayer = isUserInitiated });

    public Task<Response<DeleteAccountResponse>> AccountDelete(DeleteAccountRequest request) =>
        _api.PostAsync<DeleteAccountResponse>(ApiPaths.AccountDelete, request);

    public Task<Response<PlayerDataResponse>> GetPlayerData(PlayerDataRequest request, bool isUserInitiated = true) =>
        _api.PostAsync<PlayerDataResponse>(ApiPaths.PlayerGet, request, new() { ShouldNotifyPlayer = isUserInitiated });

    public Task<Response<UpdateProfileResponse>> UpdateProfile(UpdateProfileRequest request) =>
        _api.PostAsync<UpdateProfileResponse>(ApiPaths.ProfileUpdate, request, new() { ShouldNotifyPlayer = false });   // no error message, because the update is retried until it succeeds

    public Task<Response<UpdateStatsResponse>> UpdateStats(UpdateStatsRequest request) =>
        _api.PostAsync<UpdateStatsResponse>(ApiPaths.StatsUpdate, request, RequestArgs.Once with { ShouldNotifyPlayer = false });

    public Task<Response<SetUsernameResponse>> TrySetUsername(SetUsernameRequest request) =>
        _api.PostAsync<SetUsernameResponse>(ApiPaths.UsernameSet, request);

    public Task<Response<UsernameAvailableResponse>> CheckUsernameAvailable(UsernameAvailableRequest request) =>
        _api.PostAsync<UsernameAvailableResponse>(ApiPaths.UsernameAvailable, request, RequestArgs.SigningIn);

    public Task<Response<CheckReferrerResponse>> CheckReferrer(CheckReferrerRequest request) =>
        _api.PostAsync<CheckReferrerResponse>(ApiPaths.ReferrerCheck, request, RequestArgs.Once);

    public Task<Response<ClaimReferrerResponse>> ClaimReferrer(ClaimReferrerRequest request) =>
        _api.PostAsync<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, request, RequestArgs.Once with { ShouldNotifyPlayer = false });

    public Task<Response<GetAuthCodeResponse>> GetAuthCode() =>
        _api.GetAsync<GetAuthCodeResponse>(ApiPaths.AuthCode, RequestArgs.Once);

    public Task<Response<CloudSavePushResponse>> PushCloudSave(CloudSavePushRequest request) =>
        _api.PostAsync<CloudSavePushResponse>(ApiPaths.CloudSavePush, request, new() { RetryCount = 1, TimeoutSeconds = 10, ShouldNotifyPlayer = false });

    public Task<Response<CloudSavePullResponse>> PullCloudSave(CloudSavePullRequest request, bool isUserInitiated = true) =>
        _api.PostAsync<CloudSavePullResponse>(ApiPaths.CloudSavePull, request, new() { ShouldNotifyPlayer = isUserInitiated });

    public Task<Response<PushRegisterResponse>> RegisterPushToken(PushRegisterRequest request) =>
        _api.PostAsync<PushRegisterResponse>(ApiPaths.PushRegister, request, new() { ShouldNotifyPlayer = false });

    public Task<Response<PushUnregisterResponse>> UnregisterPushToken(PushUnregisterRequest request) =>
        _api.PostAsync<PushUnregisterResponse>(ApiPaths.PushUnregister, request);

    /// <summary>Adds the player's language and details that identify this device.</summary>
    static AuthRequest PatchAuthRequest(AuthRequest request)
    {
        request.Language = Game.Language;
        request.GuestToken = GuestToken.Get();
        request.Platform = Utils.Platform;
        request.DeviceId = DeviceGuid.GetGuid();
        return request;
    }
}
