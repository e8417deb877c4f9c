using Mirevale.Online.Api;

namespace Mirevale.Online.SignIn;

/// <summary>Signs developers in with a name and password.</summary>
public partial class LoginController_Password : LoginController
{
    public enum PasswordLoginState { SignIn = 0, CreateAccount = 1 }

    public MButton SigninButton;
    public MButton CreateButton;
    public MButton ConfirmCreateButton;
    public MButton BackFromSigninButton;
    public MButton BackFromRegistrationButton;
    public TextField SigninUsernameInputField;
    public TextField SigninPasswordInputField;
    public TextField CreatePasswordInputFieldCheck;
    public Label ErrorText;
    public SceneObject CreateGroup;
    public SceneObject SigninGroup;

    readonly TextValidator_Strict _usernameValidator = new();

    public MReactiveProperty<PasswordLoginState> State { get; } = new(PasswordLoginState.SignIn);
    public MReactiveProperty<string> Username { get; } = new("");
    public MReactiveProperty<string> Password { get; } = new("");
    public MReactiveProperty<string> PasswordCheck { get; } = new("");
    public MReactiveProperty<string> UsernameError { get; } = new("");
    public MReactiveProperty<string> PasswordError { get; } = new("");

    /// <summary>The first error to show, or an empty string.</summary>
    public string CompositeError => UsernameError.Value != "" ? UsernameError.Value
        : PasswordError.Value != "" ? PasswordError.Value
        : State.Value == PasswordLoginState.CreateAccount && PasswordCheck.Value != Password.Value ? MFormat.Localize("PasswordsShouldMatch")
        : "";

    public override void Init()
    {
        State.OnChanged += (_, _) => Draw();
        foreach (MReactiveProperty<string> property in new[] { UsernameError, PasswordError, PasswordCheck, Password })
            property.OnChanged += (_, _) => Draw();
        BackFromSigninButton.OnClickEvent += () => InvokeOnResult(new() { Closed = true });
        BackFromRegistrationButton.OnClickEvent += () => State.Value = PasswordLoginState.SignIn;
        CreateButton.OnClickEvent += () => State.Value = PasswordLoginState.CreateAccount;
        SigninButton.OnClickEvent += () => LogIn(isRegister: false).Forget();
        ConfirmCreateButton.OnClickEvent += () => LogIn(isRegister: true).Forget();
        SigninUsernameInputField.EditingEnded += OnUsernameEntered;
        SigninPasswordInputField.EditingEnded += OnPasswordEntered;
        CreatePasswordInputFieldCheck.EditingEnded += text => PasswordCheck.Value = text;
        Draw();
    }

    public override void Dispose() => Object.Destroy();

    void Draw()
    {
        bool isSignIn = State.Value == PasswordLoginState.SignIn;
        (SigninGroup.Active, CreateGroup.Active) = (isSignIn, !isSignIn);
        ErrorText.Text = CompositeError;
        foreach (MButton confirm in new[] { SigninButton, ConfirmCreateButton })
            confirm.SetInteractiable(CompositeError == "");
    }

    void OnUsernameEntered(string text)
    {
        string error = MFormat.TextValidationConstraint(_usernameValidator.Validate(text, new() { NameOfTheThing = MFormat.Localize("Username") }));
        (UsernameError.Value, Username.Value) = (error, error == "" ? text : "");
    }

    void OnPasswordEntered(string text)
    {
        (bool isValid, NetworkUtils.PasswordValidator.ResultType result) = NetworkUtils.PasswordValidator.Validate(text);
        (PasswordError.Value, Password.Value) = (isValid ? "" : MFormat.Localize($"PasswordValidator.Result.{result}"), isValid ? text : "");
    }

    async Task LogIn(bool isRegister)
    {
        Response<AuthResponse_Password> response;
        using (OverlayUI.inst.ShowBusy("OverlayText.SigningIn"))
            response = await Network.ApiClient!.LoginPassword(new() { Username = Username.Value, Password = Password.Value, IsRegister = isRegister });
        if (!this.Exists())
            return;
        if (response.Value is not { } login)
            ShowError(MFormat.UnknownErrorLocalized);
        else if (login.Type != AuthResponse_Password.Outcome.Success)
            ShowError(MFormat.Localize($"AuthResponse_Password.{login.Type}"));
        else
            InvokeOnResult(new() { LoggedIn = true, Auth = response.Convert<AuthResponse>() });
    }

    [GeneratedTextKeys("AuthResponse_Password.")]
    static IEnumerable<string> ErrorNames => Enum.GetNames<AuthResponse_Password.Outcome>().Skip(1);

    [GeneratedTextKeys("PasswordValidator.Result.")]
    static IEnumerable<string> PasswordErrorNames => Enum.GetNames<NetworkUtils.PasswordValidator.ResultType>().Skip(1);

    [Template("Login/Password")]
    static SceneObject Build()
    {
        var login = new LoginController_Password
        {
            SigninUsernameInputField = UiKit.TextField("Username"),
            SigninPasswordInputField = CreatePasswordField("Password"),
            CreatePasswordInputFieldCheck = CreatePasswordField("PasswordAgain"),
            ErrorText = SignInParts.CreateNote(),
            BackFromSigninButton = UiKit.CloseButton("SignIn.Back", "back"),
            CreateButton = UiKit.Button("Password.Create"),
            SigninButton = UiKit.Button("SignIn.Title", Palette.Sun).Growing(),
            BackFromRegistrationButton = UiKit.CloseButton("SignIn.Back", "back"),
            ConfirmCreateButton = UiKit.Button("Password.Create", Palette.Sun).Growing(),
        };
        login.SigninGroup = UiKit.Row(login.BackFromSigninButton, login.CreateButton, login.SigninButton);
        login.CreateGroup = UiKit.Column(login.CreatePasswordInputFieldCheck, UiKit.Row(login.BackFromRegistrationButton, login.ConfirmCreateButton));
        return new("login")
        {
            login, SignInParts.BuildCard(width: 640, "SignIn.Title", login.SigninUsernameInputField, login.SigninPasswordInputField, login.ErrorText, login.SigninGroup, login.CreateGroup),
        };
    }

    static TextField CreatePasswordField(string placeholder)
    {
        TextField field = UiKit.TextField(placeholder);
        field.Kind = TextKind.Password;
        return field;
    }
}
