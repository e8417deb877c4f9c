using Mirevale.Data.AssetRefs;
using Mirevale.Online.Api;
using Mirevale.Services;
using Mirevale.Services.Accounts;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.SignIn;

/// <summary>Lets the player choose how to sign in. If there's only one option, starts it immediately.</summary>
public partial class LoginScreen : UIContainer<LoginScreenData>
{
    public MButton CloseButton;
    public SceneObject AuthProviderButtonsContainer;
    public SceneObject LoginControllersContainer;
    public SceneObject WindowRoot;   // the list of options, hidden while the player signs in
    public Label GetAccessText;

    readonly EngineLogger _log = new("LoginScreen");
    List<AuthProviderInfo> _availableProviders;
    LoginController? _currentLoginController;
    Response<AuthResponse> _response;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        BasePlatform platform = Game.Inst.Platform;
        _availableProviders = platform.SupportedAuthProviders.FindAll(provider => provider.Id switch
        {
            AuthProviders.Guest => false,
            AuthProviders.Password => Game.config.IsDevModeOrEditor,
            AuthProviders.Apple or AuthProviders.GooglePlay => platform.SignIn.IsAvailable(provider.Id),
            _ => true,
        });
    }

    public override void OnShow()
    {
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        foreach (AuthProviderInfo provider in _availableProviders)
            provider.ButtonTemplate.Asset!.Create<MButton>(AuthProviderButtonsContainer).OnClickEvent += () => LogInWith(provider);
        GetAccessText.Text = Data.GetAccessToText == "" ? "" : MFormat.Localize("SignInToAcess", Data.GetAccessToText);
        if (Network.ApiClient!.IsSignedOut)
            GetAccessText.Text = $"{MFormat.Localize("SignIn.Again")}\n{GetAccessText.Text}".TrimEnd();
        if (_availableProviders is [var onlyProvider])
            LogInWith(onlyProvider);
    }

    /// <summary>Passes on the response even if the player hasn't signed in, because the caller is waiting for it.</summary>
    public override void OnHide()
    {
        EndLogin();
        Data.LoginEvent?.Invoke(_response);
    }

    void LogInWith(AuthProviderInfo provider)
    {
        _log.Debug($"Login {provider.Id}");
        WindowRoot.Active = false;
        _currentLoginController = provider.LoginControllerTemplate.Asset!.Create<LoginController>(LoginControllersContainer);
        _currentLoginController.GetAccessText?.Text = GetAccessText.Text;
        _currentLoginController.OnResult += OnLoginResult;
        _currentLoginController.Init();
    }

    void EndLogin()
    {
        _currentLoginController?.OnResult -= OnLoginResult;
        _currentLoginController?.Dispose();
        _currentLoginController = null;
    }

    void OnLoginResult(LoginControllerResult result)
    {
        EndLogin();
        _response = result.Auth;
        if (result.Closed && _availableProviders.Count > 1)
            WindowRoot.Active = true;
        else
            Hide();
    }

    [ConsoleAction(0)]
    public static void Notification() =>
        UINotificationManager.inst.Create(MFormat.Localize("Notification.SuccessfullyLoggedIn"), MAssets.Colors.TextNotificationGreen, "Default");

    [ConsoleAction(0)]
    public static void OpenLoginScreen() => ScreenManager.inst.Create(new LoginScreenData());

    [ConsoleAction(0)]
    public static void OpenLoginScreenMany() => OpenLoginScreen();
}
