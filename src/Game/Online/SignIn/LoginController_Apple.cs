using Mirevale.Online.Api;
using Mirevale.Services.Accounts;

namespace Mirevale.Online.SignIn;

/// <summary>Signs the player in with a token from their Apple account.</summary>
public class LoginController_Apple : LoginController
{
    readonly EngineLogger _log = new("LoginController_Apple");
    readonly TaskCompletionSource<string> _tcs = new();

    public override void Init()
    {
        AppleSignIn.OnSignInSuccess += OnSignInSuccess;
        AppleSignIn.OnSignInFailed += OnSignInFailed;
        SignIn().Forget();
    }

    public override void Dispose()
    {
        AppleSignIn.OnSignInSuccess -= OnSignInSuccess;
        AppleSignIn.OnSignInFailed -= OnSignInFailed;
    }

    async Task SignIn()
    {
        Response<AuthResponse> response = default;
        using (OverlayUI.inst.ShowBusy("OverlayText.SigningIn"))
        {
            AppleSignIn.SignIn();
            string token = await _tcs.Task;
            await After.MainThread;
            if (token != "")
                response = await Network.ApiClient!.Auth_Apple(token);
        }
        bool isLoggedIn = response.Value?.Success == true;
        InvokeOnResult(new() { LoggedIn = isLoggedIn, Auth = isLoggedIn ? response : default });
    }

    void OnSignInSuccess(string token) => _tcs.TrySetResult(token);

    void OnSignInFailed(string message)
    {
        _log.Error($"OnSignInFailed {message}");
        _tcs.TrySetResult("");
    }

    [Template("Login/Apple")]
    static SceneObject Build() => new("Apple") { new LoginController_Apple() };
}
