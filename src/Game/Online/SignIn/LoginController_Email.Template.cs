namespace Mirevale.Online.SignIn;

public partial class LoginController_Email
{
    const float EmailWidth = 560, CodeWidth = 620;

    [Template("Login/Email")]
    static SceneObject Build()
    {
        var login = new LoginController_Email
        {
            GetAccessText = SignInParts.Aside(),
            EmailInputField = Make.TextField("EmailPassword.Email").Sized(height: 64),
            ErrorText = SignInParts.Aside(),
            EmailBackButton = Make.CloseButton("SignIn.Back", "back"),
            SendCodeButton = Make.Button("EmailCode.Send", Paint.Sun).Growing(),
            WeSentText = Make.Line().Wrapped().Centered(),
            CodeInputField = CodeField.Build(),
            WhereToLookText = SignInParts.Aside(),
            ResendButton = Make.Button("EmailCode.SendAgain").Sized(width: 200),
            CodeBackButton = Make.CloseButton("SignIn.Back", "back"),
            VerifyCodeButton = Make.Button("SignIn.Title", Paint.Sun).Growing(),
        };
        login.WeSentText.Color = Paint.Quiet;
        login.EmailGroup = SignInParts.Card(EmailWidth, "SignIn.Title", login.GetAccessText, login.EmailInputField, login.ErrorText, Make.Row(login.EmailBackButton, login.SendCodeButton));
        login.CodeGroup = SignInParts.Card(CodeWidth, "EmailCode.Title", login.WeSentText, login.CodeInputField,
            Make.Row(login.WhereToLookText.Growing(), login.ResendButton).Sized(height: 64), Make.Row(login.CodeBackButton, login.VerifyCodeButton));
        return new("Email") { login, login.EmailGroup, login.CodeGroup };
    }
}
