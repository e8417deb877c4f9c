using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using static Tolvar.Shared.EmailSendCodeResponse.Outcome;

namespace Mirevale.Online.SignIn;

/// <summary>Signs the player in with a code sent by email.</summary>
public partial class LoginController_Email : LoginController
{
    public enum EmailLoginState { WaitingForEmail = 0, WaitingForCode = 1, Done = 2 }

    internal const string LastAddressKey = "LastEmail";

    const float ResendDelay = 30;   // seconds, because emails can take a moment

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

    Routine? _resendRoutine;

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
        CodeInputField.Changed += code => Code.Value = code.Length == CodeField.CodeLength ? code : "";
        SendCodeButton.PressedByEnterIn(EmailInputField);
        VerifyCodeButton.PressedByEnterIn(CodeInputField.Input);
        EmailInputField.Text = Prefs.Text(LastAddressKey);
    }

    public override void Dispose() => Object.Destroy();

    protected override void OnStarted() => FocusCurrentField();

    void Show(EmailLoginState state)
    {
        EmailGroup.Active = state == EmailLoginState.WaitingForEmail;
        CodeGroup.Active = state == EmailLoginState.WaitingForCode;
        if (state == EmailLoginState.WaitingForCode)
            WeSentText.Text = MFormat.Localize("EmailCodeWasSent", RichText.Escape(Email.Value).Color(Color.Parse("#00FFFF")), ServerChoice.Title);
    }

    /// <summary>Selects the current field's text, so anything the player types replaces it.</summary>
    void FocusCurrentField()
    {
        TextField field = LoginState.Value == EmailLoginState.WaitingForCode ? CodeInputField.Input : EmailInputField;
        field.StartEditing();
        field.SelectAll();
    }

    void GoBack()
    {
        LoginState.Value = EmailLoginState.WaitingForEmail;
        FocusCurrentField();
    }

    /// <summary>Validates the address after removing spaces, which are easily copied by accident. An empty field isn't an error.</summary>
    void OnEmailChanged(string text)
    {
        if (text != text.Trim())
            EmailInputField.SetWithoutNotify(text = text.Trim());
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
            ShowError(MFormat.UnknownErrorLocalized, FocusCurrentField);
            return;
        }
        if (sent.Type is SuccessWaitForVerify or TooManyCodesSentTryLater)   // the previous code is still valid
            WaitForCode(sent.Message);
        if (sent.Type != SuccessWaitForVerify)
            ShowError(MFormat.Localize($"AuthResponse_Email.{sent.Type}"), FocusCurrentField);
    }

    /// <param name="hint">Where to find the code if the server doesn't send e-mails. Empty if it does.</param>
    void WaitForCode(string? hint)
    {
        Prefs.Set(LastAddressKey, Email.Value);
        HintText.Text = string.IsNullOrEmpty(hint) ? MFormat.Localize("EmailCode.Junk") : RichText.Escape(hint);
        CodeInputField.Input.Text = "";
        LoginState.Value = EmailLoginState.WaitingForCode;
        FocusCurrentField();
        ResendButton.EnableRootGO(false);
        _resendRoutine?.Stop();
        _resendRoutine = this.WaitRealtime(() => ResendButton.EnableRootGO(true), ResendDelay);
    }

    async Task VerifyCode()
    {
        Response<AuthResponse_Email> response;
        using (OverlayUI.inst.ShowBusy("VerifyingCode"))
            response = await Network.ApiClient!.LoginEmail_VerifyCode(Email.Value, Code.Value);
        if (!this.Exists())
            return;
        if (response.Value is not { } verified)
            ShowError(MFormat.UnknownErrorLocalized, FocusCurrentField);
        else if (verified.Type != AuthResponse_Email.Outcome.Success)
            ShowError(MFormat.Localize($"AuthResponse_Email.{verified.Type}"), FocusCurrentField);
        else
            InvokeOnResult(new() { LoggedIn = true, Auth = response.Convert<AuthResponse>() });
    }

    [GeneratedTextKeys("AuthResponse_Email.")]
    static IEnumerable<string> ErrorNames => Enum.GetNames<EmailSendCodeResponse.Outcome>().Skip(1).Union(Enum.GetNames<AuthResponse_Email.Outcome>().Skip(1));
}
