using Mirevale.Services.Accounts;

namespace Mirevale.Online.SignIn;

/// <summary>Signs the player in with a code from their Google Play account.</summary>
public class LoginController_GooglePlay : LoginController
{
    const float Timeout = 10;   // seconds

    readonly EngineLogger _log = new("LoginController_GooglePlay");

    public override void Init() => SignInWithTimeout().Forget();

    /// <summary>Signs the player in, but gives up if the system doesn't respond in time.</summary>
    async Task SignInWithTimeout()
    {
        LoginControllerResult result = new() { Closed = true };
        using (OverlayUI.inst.ShowBusy("OverlayText.SigningIn"))
            try
            {
                Task<LoginControllerResult> signIn = SignIn();
                double deadline = Clock.Now + Timeout;
                await After.True(() => signIn.IsCompleted || Clock.Now >= deadline);
                result = signIn.IsCompleted ? await signIn : throw new TimeoutException();
            }
            catch (Exception e)
            {
                _log.Error($"Exception signing in: {e}");
            }
        InvokeOnResult(result);
    }

    async Task<LoginControllerResult> SignIn()
    {
        ISystemSignIn system = Game.Inst.Platform.SignIn;
        var status = new TaskCompletionSource<SignInStatus>();
        system.SignInWithPlayGames(status.SetResult);
        SignInStatus signInStatus = await status.Task;
        await After.MainThread;
        if (signInStatus != SignInStatus.Success)
        {
            _log.Error($"PlayGamesPlatform authenticate failed (SignInStatus = {signInStatus})");
            return new() { Closed = true };
        }
        var code = new TaskCompletionSource<string>();
        system.RequestServerSideAccess(forceRefreshToken: false, code.SetResult);
        string serverAuthCode = await code.Task;
        await After.MainThread;
        return new() { LoggedIn = true, Auth = await Network.ApiClient!.Auth_GooglePlay(serverAuthCode) };
    }

    [Template("Login/GooglePlay")]
    static SceneObject Build() => new("GooglePlay") { new LoginController_GooglePlay() };
}
