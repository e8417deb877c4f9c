namespace Mirevale.Online.SignIn;

/// <summary>A text field that checks its text with the server while the player types.</summary>
public class ValidatedField : Component
{
    public enum Status { None = 0, Ok = 1, Error = 2, Loading = 3 }

    const float ValidationDelay = 0.3f;   // seconds (real time) after the last key press

    public TextField Input;
    public TextFieldStyle Style;
    public Sprite ValidSprite, InvalidSprite;
    public MButton ConfirmButton;

    /// <summary>Shows an error, a hint while the field is empty, or a confirmation once the text is valid.</summary>
    public Label ErrorText;

    public string HintKey = "", SuccessKey = "";   // localisation keys of the texts shown if the field is empty or valid
    public List<(Status Status, SceneObject Object)> StatusObjects = [];   // the icon for each status

    static readonly Vector2 StatusIconSize = new(44);

    Func<string, string> _validate;
    Func<string, Task<string>> _validateOnServer;
    int _checkId;
    bool _isSubmitPending;

    public MReactiveProperty<Status> State { get; } = new(Status.None);

    public string Text => Input.Text;

    /// <summary>Creates a field. The caller still has to place its <see cref="ErrorText"/>, usually below it.</summary>
    public static ValidatedField Build(string placeholder, MButton confirm)
    {
        TextField input = UiKit.TextField(placeholder).Sized(height: 84);
        input.Insets = new(28, 8, 76, 8);
        input.KeepsFocus = true;
        input.Label.FontSize = input.Placeholder.FontSize = 32;
        var field = new ValidatedField
        {
            Input = input,
            Style = input.Get<TextFieldStyle>()!,
            ValidSprite = GetSprite("good"),
            InvalidSprite = GetSprite("bad"),
            ErrorText = UiKit.Body(),
            ConfirmButton = confirm,
            StatusObjects = [(Status.Ok, CreateStatusIcon(GetSprite("yes"))), (Status.Error, CreateStatusIcon(GetSprite("no"))), (Status.Loading, UiKit.Spinner().Sized(StatusIconSize.X, StatusIconSize.Y).Object)],
        };
        var statusIcons = new SceneObject("status icons") { UiRect.At(Anchor.Right, StatusIconSize, new(-20, 0)).Floating(), new Column() };
        foreach ((_, SceneObject statusIcon) in field.StatusObjects)
            statusIcons.Add(statusIcon);
        _ = new SceneObject("validated field") { field, new Column(), input.Object, statusIcons };
        return field;
    }

    /// <param name="validate">Checks the text locally and returns an error message, or an empty string if the text is valid.</param>
    /// <param name="validateOnServer">Checks the text on the server and returns an error message, or an empty string if the text is valid.</param>
    public void Init(Func<string, string> validate, Func<string, Task<string>> validateOnServer)
    {
        (_validate, _validateOnServer) = (validate, validateOnServer);
        ShowMessage("");
        Input.Changed += _ => ValidateText().Forget();
        Input.Submitted += OnSubmitted;
        ConfirmButton.OnClickEvent += Input.EndEditing;
        State.Subscribe((_, status) => Draw(status), callOnSubscribe: true);
    }

    /// <summary>Validates the text, even if it hasn't changed since the last check.</summary>
    public async Task ValidateText()
    {
        int checkId = ++_checkId;
        string text = Text;
        _isSubmitPending = false;
        string error = text == "" ? "" : _validate(text);
        State.Value = text == "" || error != "" ? Status.None : Status.Loading;
        ShowMessage(error);
        if (State.Value == Status.None)
            return;
        await After.RealSeconds(ValidationDelay);
        if (checkId != _checkId || !this.Exists())
            return;
        error = await _validateOnServer(text);
        if (checkId != _checkId || !this.Exists())
            return;
        State.Value = error == "" ? Status.Ok : Status.Error;
        ShowMessage(error);
        if (_isSubmitPending && error == "" && Input.IsFocused)
            ConfirmButton.Click();
    }

    /// <summary>Confirms the text as soon as the server has approved it. After an error, asks the server again.</summary>
    void OnSubmitted()
    {
        if (State.Value == Status.Ok)
        {
            ConfirmButton.Click();
            return;
        }
        Input.StartEditing();
        if (State.Value == Status.Error)
            ValidateText().Forget();
        _isSubmitPending = State.Value == Status.Loading;
    }

    void ShowMessage(string error) => (ErrorText.Text, ErrorText.Color) = (error, State.Value) switch
    {
        (not "", _) => (error, Palette.Error),
        (_, Status.Ok) => (MFormat.Localize(SuccessKey), Palette.Mint),
        _ => (Text == "" ? MFormat.Localize(HintKey) : "", Palette.Muted),
    };

    void Draw(Status status)
    {
        foreach ((Status iconStatus, SceneObject statusIcon) in StatusObjects)
            statusIcon.Active = iconStatus == status;
        Style.ValidationSprite = status switch { Status.Ok => ValidSprite, Status.Error => InvalidSprite, _ => null };
        ConfirmButton.SetInteractiable(status == Status.Ok);
    }

    static SceneObject CreateStatusIcon(Sprite sprite) => new("status icon") { new LayoutSize(StatusIconSize.X, StatusIconSize.Y), new Image { Sprite = sprite, CatchesPointer = false } };

    internal static Sprite GetSprite(string name) => Assets.Get<Sprite>("Menus/sign-in#" + name)!;
}
