namespace Mirevale.Online.SignIn;

/// <summary>A line about which the server is asked while it is typed. What it says counts only for the text that is still there.</summary>
public class ValidatedField : Component
{
    public enum Status { None = 0, Ok = 1, Error = 2, Loading = 3 }

    /// <summary>Real seconds without a key before the server is asked.</summary>
    const float ValidationDelay = 0.3f;

    public TextField Input;
    public TextFieldStyle Look;
    public Sprite ValidSprite, InvalidSprite;
    public MButton ConfirmButton;

    /// <summary>Says what is wrong, else the hint or the praise.</summary>
    public Label ErrorText;

    /// <summary>Texts for an empty field, and for a good one.</summary>
    public string HintKey = "", SuccessKey = "";

    /// <summary>What is seen in each state.</summary>
    public List<(Status Status, SceneObject Object)> StatusObjects = [];

    static readonly Vector2 MarkSize = new(44);

    Func<string, string> _validate;
    Func<string, Task<string>> _validateOnServer;
    int _checkId;
    bool _isSubmitPending;

    public MReactiveProperty<Status> State { get; } = new(Status.None);

    public string Text => Input.Text;

    /// <summary>The error text belongs below it.</summary>
    public static ValidatedField Build(string placeholder, MButton confirm)
    {
        TextField input = UiKit.TextField(placeholder).Sized(height: 84);
        input.Insets = new(28, 8, 76, 8);
        input.KeepsFocus = true;
        input.Label.FontSize = input.Placeholder.FontSize = 32;
        var field = new ValidatedField
        {
            Input = input,
            Look = input.Get<TextFieldStyle>()!,
            ValidSprite = GetSprite("good"),
            InvalidSprite = GetSprite("bad"),
            ErrorText = UiKit.Body(),
            ConfirmButton = confirm,
            StatusObjects = [(Status.Ok, CreateMark(GetSprite("yes"))), (Status.Error, CreateMark(GetSprite("no"))), (Status.Loading, UiKit.Spinner().Sized(MarkSize.X, MarkSize.Y).Object)],
        };
        var marks = new SceneObject("marks") { UiRect.At(Anchor.Right, MarkSize, new(-20, 0)).Floating(), new Column() };
        foreach ((_, SceneObject mark) in field.StatusObjects)
            marks.Add(mark);
        _ = new SceneObject("asked") { field, new Column(), input.Object, marks };
        return field;
    }

    /// <param name="validate">Says what is wrong with a text, without asking anybody; empty if nothing is.</param>
    /// <param name="validateOnServer">The same, from the server.</param>
    public void Init(Func<string, string> validate, Func<string, Task<string>> validateOnServer)
    {
        (_validate, _validateOnServer) = (validate, validateOnServer);
        ShowMessage("");
        Input.Changed += _ => Check().Forget();
        Input.Submitted += OnSubmitted;
        ConfirmButton.OnClickEvent += Input.End;
        State.Subscribe((_, status) => Draw(status), callOnSubscribe: true);
    }

    /// <summary>Again, too, if the last answer was another one.</summary>
    public async Task Check()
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

    /// <summary>Who is faster than the server needn't press it twice. After a failure it asks again.</summary>
    void OnSubmitted()
    {
        if (State.Value == Status.Ok)
        {
            ConfirmButton.Click();
            return;
        }
        Input.Edit();
        if (State.Value == Status.Error)
            Check().Forget();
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
        foreach ((Status own, SceneObject shown) in StatusObjects)
            shown.Active = own == status;
        Look.ValidationSprite = status switch { Status.Ok => ValidSprite, Status.Error => InvalidSprite, _ => null };
        ConfirmButton.SetInteractiable(status == Status.Ok);
    }

    static SceneObject CreateMark(Sprite picture) => new("mark") { new LayoutSize(MarkSize.X, MarkSize.Y), new Image { Sprite = picture, CatchesPointer = false } };

    internal static Sprite GetSprite(string name) => Assets.Get<Sprite>("Menus/sign-in#" + name)!;
}
