using Mirevale.Online.Api;
using static Tolvar.Shared.EmailSendCodeResponse.Outcome;

namespace Mirevale.Online.SignIn;

/// <summary>An address, and the code from a letter to it.</summary>
public partial class LoginController_Email : LoginController
{
    public enum EmailLoginState { WaitingForEmail = 0, WaitingForCode = 1, Done = 2 }

    internal const string LastAddressKey = "LastEmail";

    const string RequestFailedMessage = "Unkonwn email request error";

    /// <summary>In seconds. Letters take a moment.</summary>
    const float ResendDelay = 30;

    public MButton SendCodeButton;
    public MButton VerifyCodeButton;
    public MButton ResendButton;
    public MButton EmailBackButton;
    public MButton CodeBackButton;
    public TextField EmailInputField;
    public CodeField CodeInputField;
    public Label ErrorText;
    public Label WeSentText;
    public Label HintText;
    public SceneObject EmailGroup;
    public SceneObject CodeGroup;

    Routine? _resend;

    public MReactiveProperty<EmailLoginState> LoginState { get; } = new(EmailLoginState.WaitingForEmail);
    public MReactiveProperty<string> Email { get; } = new("");
    public MReactiveProperty<string> Code { get; } = new("");

    public override void Init()
    {
        LoginState.Subscribe((_, state) => Show(state), callOnSubscribe: true);
        Email.Subscribe((_, email) => SendCodeButton.SetInteractiable(email != ""), callOnSubscribe: true);
        Code.Subscribe((_, code) => VerifyCodeButton.SetInteractiable(code != ""), callOnSubscribe: true);
        CodeBackButton.OnClickEvent += GoBack;
        EmailBackButton.OnClickEvent += () => InvokeOnResult(new() { Closed = true });
        SendCodeButton.OnClickEvent += () => SendCode().Forget();
        ResendButton.OnClickEvent += () => SendCode().Forget();
        VerifyCodeButton.OnClickEvent += () => VerifyCode().Forget();
        EmailInputField.Changed += OnEmailChanged;
        CodeInputField.Changed += code => Code.Value = code.Length == CodeField.Length ? code : "";
        SendCodeButton.SubmittedBy(EmailInputField);
        VerifyCodeButton.SubmittedBy(CodeInputField.Input);
        EmailInputField.Text = Prefs.Text(LastAddressKey);
    }

    public override void Dispose() => Object.Destroy();

    protected override void OnStarted() => Focus();

    void Show(EmailLoginState state)
    {
        EmailGroup.Active = state == EmailLoginState.WaitingForEmail;
        CodeGroup.Active = state == EmailLoginState.WaitingForCode;
        if (state == EmailLoginState.WaitingForCode)
            WeSentText.Text = MFormat.Localize("EmailCodeWasSent", RichText.Escape(Email.Value).Color(Color.Parse("#00FFFF")));
    }

    /// <summary>He can type at once, and what he types takes the place of a wrong text.</summary>
    void Focus()
    {
        TextField field = LoginState.Value == EmailLoginState.WaitingForCode ? CodeInputField.Input : EmailInputField;
        field.Edit();
        field.SelectAll();
    }

    void GoBack()
    {
        LoginState.Value = EmailLoginState.WaitingForEmail;
        Focus();
    }

    /// <summary>Who has typed nothing has done nothing wrong. A blank at the end comes along when an address is copied.</summary>
    void OnEmailChanged(string text)
    {
        if (text != text.Trim())
            EmailInputField.SetQuietly(text = text.Trim());
        bool isValid = NetworkUtils.IsValidEmail(text);
        ErrorText.Text = isValid || text == "" ? "" : MFormat.Localize("EmailPassword.InvalidEmailFormat");
        Email.Value = isValid ? text : "";
    }

    async Task SendCode()
    {
        Response<EmailSendCodeResponse> response;
        using (OverlayUI.inst.ShowBusy("SendingEmail"))
            response = await Network.ApiClient!.LoginEmail_SendCode(Email.Value);
        if (!this.Exists())
            return;
        if (response.Value is not { } sent)
        {
            ShowError(RequestFailedMessage, Focus);
            return;
        }
        if (sent.Type is SuccessWaitForVerify or TooManyCodesSentTryLater)   // the last one still holds
            WaitForCode(sent.Message);
        if (sent.Type != SuccessWaitForVerify)
            ShowError(MFormat.Localize($"AuthResponse_Email.{sent.Type}"), Focus);
    }

    /// <param name="hint">Where the letter isn't sent as others are; else empty.</param>
    void WaitForCode(string? hint)
    {
        Prefs.Set(LastAddressKey, Email.Value);
        HintText.Text = string.IsNullOrEmpty(hint) ? MFormat.Localize("EmailCode.Junk") : RichText.Escape(hint);
        CodeInputField.Input.Text = "";
        LoginState.Value = EmailLoginState.WaitingForCode;
        Focus();
        ResendButton.EnableRootGO(false);
        _resend?.Stop();
        _resend = this.WaitRealtime(() => ResendButton.EnableRootGO(true), ResendDelay);
    }

    async Task VerifyCode()
    {
        Response<AuthResponse_Email> response;
        using (OverlayUI.inst.ShowBusy("VerifyingCode"))
            response = await Network.ApiClient!.LoginEmail_VerifyCode(Email.Value, Code.Value);
        if (!this.Exists())
            return;
        if (response.Value is not { } verified)
            ShowError(RequestFailedMessage, Focus);
        else if (verified.Type != AuthResponse_Email.Outcome.Success)
            ShowError(MFormat.Localize($"AuthResponse_Email.{verified.Type}"), Focus);
        else
            InvokeOnResult(new() { LoggedIn = true, Auth = response.Convert<AuthResponse>() });
    }

    [GeneratedTextKeys("AuthResponse_Email.")]
    static IEnumerable<string> ErrorNames => Enum.GetNames<EmailSendCodeResponse.Outcome>().Skip(1).Union(Enum.GetNames<AuthResponse_Email.Outcome>().Skip(1));
}
