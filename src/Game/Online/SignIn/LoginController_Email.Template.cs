namespace Mirevale.Online.SignIn;

public partial class LoginController_Email
{
    const float EmailWidth = 560, CodeWidth = 620;

    [Template("Login/Email")]
    static SceneObject Build()
    {
        var login = new LoginController_Email
        {
            GetAccessText = SignInParts.CreateNote(),
            EmailInputField = UiKit.TextField("EmailPassword.Email").Sized(height: 64),
            ErrorText = SignInParts.CreateNote(),
            EmailBackButton = UiKit.CloseButton("SignIn.Back", "back"),
            SendCodeButton = UiKit.Button("EmailCode.Send", Palette.Sun).Growing(),
            WeSentText = UiKit.Line().Wrapped().Centered(),
            CodeInputField = CodeField.Build(),
            HintText = SignInParts.CreateNote(),
            ResendButton = UiKit.Button("EmailCode.SendAgain").Sized(width: 200),
            CodeBackButton = UiKit.CloseButton("SignIn.Back", "back"),
            VerifyCodeButton = UiKit.Button("SignIn.Title", Palette.Sun).Growing(),
        };
        login.WeSentText.Color = Palette.Muted;
        login.EmailGroup = SignInParts.BuildCard(EmailWidth, "SignIn.Title", login.GetAccessText, login.EmailInputField, login.ErrorText, UiKit.Row(login.EmailBackButton, login.SendCodeButton));
        login.CodeGroup = SignInParts.BuildCard(CodeWidth, "EmailCode.Title", login.WeSentText, login.CodeInputField,
            UiKit.Row(login.HintText.Growing(), login.ResendButton).Sized(height: 64), UiKit.Row(login.CodeBackButton, login.VerifyCodeButton));
        return new("Email") { login, login.EmailGroup, login.CodeGroup };
    }
}
