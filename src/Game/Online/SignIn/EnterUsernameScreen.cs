using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Services.Links;

namespace Mirevale.Online.SignIn;

/// <summary>The player chooses what others call him. His figure carries it while he types.</summary>
public class EnterUsernameScreen : FigureScreen<EnterUsernameScreenData>
{
    public MButton ConfirmButton;

    /// <summary>Over his figure.</summary>
    public Label NameText;
    public SceneObject NamePlate;

    readonly TextValidator_Strict _usernameValidator = new();

    static bool HasName => !string.IsNullOrEmpty(Network.ApiClient!.PlayerManager.Current!.Username);

    /// <summary>For what others see under his name: who has none yet is asked for one first, and without it nothing goes on.</summary>
    public static void RequireUsername(Action onNamed)
    {
        if (HasName)
            onNamed();
        else
            ScreenManager.inst.Create(new EnterUsernameScreenData
            {
                OnClose = () =>
                {
                    if (HasName)
                        onNamed();
                },
            });
    }

    public override void Init()
    {
        base.Init();
        Field.Init(Validate, AskServer);
        Field.Input.Changed += DrawName;
        ConfirmButton.OnClickEvent += () => SetName().Forget();
    }

    /// <summary>On another's server he is offered the name that he has on his own.</summary>
    public override void OnShow()
    {
        base.OnShow();
        DrawName("");
        if (ParkedSessions.GetNameOn(OwnServer.Address) is { } known)
            Field.Input.Text = known;
        InstallReferrer.TryGetReferrerParam().Forget();   // the next screen wants it
    }

    public override void OnHide()
    {
        base.OnHide();
        if (Game.IsChangingScene)
            return;   // what comes next would stand before the level that he has begun
        if (ServerChoice.IsOwn)
            Data.OnClose?.Invoke();
        else
            ScreenManager.inst.Create(new EnterReferrerScreenData { OnClose = Data.OnClose });
    }

    void DrawName(string name)
    {
        NamePlate.Active = name.Length is > 0 and <= NetworkUtils.MAX_USERNAME_LENGTH;
        NameText.Text = RichText.Escape(name);
    }

    string Validate(string name) => MFormat.TextValidationConstraint(_usernameValidator.Validate(name, new() { NameOfTheThing = MFormat.Localize("Username") }));

    static async Task<string> AskServer(string name)
    {
        UsernameAvailableResponse? response = (await Network.ApiClient!.CheckUsernameAvailable(new() { Username = name })).Value;
        return response == null ? MFormat.UnknownErrorLocalized
            : response.Type == UsernameAvailableResponse.Outcome.Available ? ""
            : MFormat.Localize($"UsernameAvailable.{response.Type}", RichText.Escape(name));
    }

    async Task SetName()
    {
        string name = Field.Text;
        Response<SetUsernameResponse> response;
        using (OverlayUI.inst.ShowBusy("Overlay.Loading"))
            response = await Network.ApiClient!.TrySetUsername(new() { Username = name });
        if (!IsOpen || response.Value is not { } set)
            return;
        if (set.Error != GameError.None)
        {
            MessageScreen.Error(set.Error);
            Field.Check().Forget();   // somebody else may have it by now
            if (set.Error == GameError.DisplayNameIsAlreadySet && (await Network.ApiClient.GetPlayerData(new())).Value?.Player?.Username is { } known)
                Network.ApiClient.PlayerManager.Current!.SetUsername(known);   // on another computer, or no answer came
            await After.True(static () => !ScreenManager.inst.HasDialog);
            FocusWhenShown();
            return;
        }
        Network.ApiClient.PlayerManager.Current!.SetUsername(name);
        Hide();
    }

    [GeneratedTextKeys("UsernameAvailable.")]
    static IEnumerable<string> ErrorNames => [nameof(UsernameAvailableResponse.Outcome.IsAlreadyTaken)];

    [Screen(typeof(EnterUsernameScreenData))]
    static SceneObject Screen()
    {
        var screen = new EnterUsernameScreen { CloseButton = UiKit.CloseButton(), ConfirmButton = UiKit.MainButton("Username.Confirm"), NameText = UiKit.Title() };
        screen.Field = ValidatedField.Build("Username", screen.ConfirmButton);
        screen.Field.SuccessKey = "Username.Free";
        Label rule = UiKit.Body("Username.Rule");
        rule.Color = Palette.Muted;
        screen.NamePlate = new("sign")
        {
            UiRect.At(Anchor.Top, new(0, 58), new(0, 10)), new FitContent { Width = true, Height = false }, UiKit.PanelImage("counter"), new Row { Padding = new(28, 0) }, screen.NameText.Object,
            new SceneObject("tip") { UiRect.At(Anchor.Bottom, new(24, 14), new(0, -14)).Floating(), new Image { Sprite = ValidatedField.GetSprite("tip"), CatchesPointer = false } },
        };
        return Build(screen, screen.NamePlate, UiKit.Title("Username.Title"), screen.CloseButton, [screen.Field, screen.Field.ErrorText, new SceneObject("gap").Growing(), rule], screen.ConfirmButton);
    }
}
