using Mirevale.Services.Accounts;

namespace Mirevale.Online.SignIn;

public partial class LoginScreen
{
    const float ListWidth = 520;

    [Screen(typeof(LoginScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new LoginScreen
        {
            HidesAdBanner = true,
            Layer = 1,   // keeps this screen in front of others
            CloseButton = UiKit.CloseButton(),
            GetAccessText = SignInParts.CreateNote(),
            AuthProviderButtonsContainer = UiKit.Column(),
            LoginControllersContainer = new("login"),
        };
        screen.WindowRoot = SignInParts.BuildCard(ListWidth, "SignIn.Title", screen.GetAccessText, screen.AuthProviderButtonsContainer,
            new SceneObject("close") { UiRect.At(Anchor.TopRight, new(56), new(-8, -6)).Floating(), screen.CloseButton.Object });
        return UiKit.Cards(screen, screen.WindowRoot, screen.LoginControllersContainer);
    }

    static SceneObject BuildProviderButton(string id, Color color, float height)
    {
        MButton button = UiKit.Button("AuthProvider." + id, color).Sized(height: height);
        button.SetIcon(Assets.Get<AuthProviderInfo>("Configs/AuthProviders/" + id)!.Icon);
        return button.Object;
    }

    [Template("Login/Buttons/email")]
    static SceneObject BuildEmailButton() => BuildProviderButton(AuthProviders.Email, Palette.Sun, height: 84);

    [Template("Login/Buttons/google_play")]
    static SceneObject BuildGooglePlayButton() => BuildProviderButton(AuthProviders.GooglePlay, Palette.Grey, height: 76);

    [Template("Login/Buttons/apple")]
    static SceneObject BuildAppleButton() => BuildProviderButton(AuthProviders.Apple, Palette.Grey, height: 76);

    [Template("Login/Buttons/password")]
    static SceneObject BuildPasswordButton() => BuildProviderButton(AuthProviders.Password, Palette.Grey, height: 76);
}
