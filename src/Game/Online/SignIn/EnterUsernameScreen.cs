using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Services.Links;

namespace Mirevale.Online.SignIn;

/// <summary>Asks the player for a name, and shows it above their figure as they type.</summary>
public class EnterUsernameScreen : FigureScreen<EnterUsernameScreenData>
{
    public MButton ConfirmButton;
    public Label NameText;   // above the figure
    public SceneObject NamePlate;

    readonly TextValidator_Strict _usernameValidator = new();

    static bool HasName => !string.IsNullOrEmpty(Network.ApiClient!.PlayerManager.Current!.Username);

    /// <summary>Calls the callback if the player has a name. Otherwise, asks them to choose one first, and only calls the callback if they do.</summary>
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
        Field.Init(Validate, ValidateOnServer);
        Field.Input.Changed += DrawName;
        ConfirmButton.OnClickEvent += () => SetName().Forget();
    }

    /// <summary>Suggests the name from the player's own server, if they have one there.</summary>
    public override void OnShow()
    {
        base.OnShow();
        DrawName("");
        if (ParkedSessions.GetUsernameOn(OwnServer.Address) is { } username)
            Field.Input.Text = username;
        InstallReferrer.TryGetReferrerParam().Forget();   // fetches the referral code early for the next screen
    }

    public override void OnHide()
    {
        base.OnHide();
        if (Game.IsChangingScene)
            return;   // the next screen would cover the level the player has just started
        if (ServerChoice.IsOwnServer)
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

    static async Task<string> ValidateOnServer(string name)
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
        if (!IsOpen || response.Value is not { } result)
            return;
        if (result.Error != GameError.None)
        {
            MessageScreen.Error(result.Error);
            Field.ValidateText().Forget();   // someone else may have taken the name
            if (result.Error == GameError.DisplayNameIsAlreadySet && (await Network.ApiClient.GetPlayerData(new())).Value?.Player?.Username is { } username)
                Network.ApiClient.PlayerManager.Current!.SetUsername(username);   // the name was set on another computer, or by a request whose response got lost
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
    static SceneObject BuildScreen()
    {
        var screen = new EnterUsernameScreen { CloseButton = UiKit.CloseButton(), ConfirmButton = UiKit.MainButton("Username.Confirm"), NameText = UiKit.Title() };
        screen.Field = ValidatedField.Build("Username", screen.ConfirmButton);
        screen.Field.SuccessKey = "Username.Free";
        Label rulesText = UiKit.Body("Username.Rule");
        rulesText.Color = Palette.Muted;
        screen.NamePlate = new("name plate")
        {
            UiRect.At(Anchor.Top, new(0, 58), new(0, 10)), new FitContent { Width = true, Height = false }, UiKit.PanelImage("counter"), new Row { Padding = new(28, 0) }, screen.NameText.Object,
            new SceneObject("tip") { UiRect.At(Anchor.Bottom, new(24, 14), new(0, -14)).Floating(), new Image { Sprite = ValidatedField.GetSprite("tip"), CatchesPointer = false } },
        };
        return Build(screen, screen.NamePlate, UiKit.Title("Username.Title"), screen.CloseButton, [screen.Field, screen.Field.ErrorText, new SceneObject("gap").Growing(), rulesText], screen.ConfirmButton);
    }
}
