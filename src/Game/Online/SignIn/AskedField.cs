namespace Mirevale.Online.SignIn;

/// <summary>A line about which the server is asked while it is typed. What it says counts only for the text that is still there.</summary>
public class AskedField : Component
{
    public enum Status { None = 0, Ok = 1, Error = 2, Loading = 3 }

    /// <summary>Real seconds without a key before the server is asked.</summary>
    const float Pause = 0.3f;

    public TextField Input;
    public FieldLook Look;
    public Sprite Good, Bad;
    public MButton ConfirmButton;

    /// <summary>Says what is wrong, else the hint or the praise.</summary>
    public Label ErrorText;

    /// <summary>Texts for an empty field, and for a good one.</summary>
    public string HintKey = "", PraiseKey = "";

    /// <summary>What is seen in each state.</summary>
    public List<(Status Status, SceneObject Object)> StatusObjects = [];

    static readonly Vector2 MarkSize = new(44);

    Func<string, string> _validate;
    Func<string, Task<string>> _ask;
    int _check;
    bool _isEntered;

    public MReactiveProperty<Status> State { get; } = new(Status.None);

    public string Text => Input.Text;

    /// <summary>The error text belongs below it.</summary>
    public static AskedField Build(string placeholder, MButton confirm)
    {
        TextField input = Make.TextField(placeholder).Sized(height: 84);
        input.Insets = new(28, 8, 76, 8);
        input.KeepsFocus = true;
        input.Label.FontSize = input.Placeholder.FontSize = 32;
        var field = new AskedField
        {
            Input = input,
            Look = input.Get<FieldLook>()!,
            Good = Picture("good"),
            Bad = Picture("bad"),
            ErrorText = Make.Body(),
            ConfirmButton = confirm,
            StatusObjects = [(Status.Ok, Mark(Picture("yes"))), (Status.Error, Mark(Picture("no"))), (Status.Loading, Make.Spinner().Sized(MarkSize.X, MarkSize.Y).Object)],
        };
        var marks = new SceneObject("marks") { UiRect.At(Anchor.Right, MarkSize, new(-20, 0)).Floating(), new Column() };
        foreach ((_, SceneObject mark) in field.StatusObjects)
            marks.Add(mark);
        _ = new SceneObject("asked") { field, new Column(), input.Object, marks };
        return field;
    }

    /// <param name="validate">Says what is wrong with a text, without asking anybody; empty if nothing is.</param>
    /// <param name="ask">The same, from the server.</param>
    public void Init(Func<string, string> validate, Func<string, Task<string>> ask)
    {
        (_validate, _ask) = (validate, ask);
        Say("");
        Input.Changed += _ => Check().Forget();
        Input.Submitted += OnEntered;
        ConfirmButton.OnClickEvent += Input.End;
        State.Subscribe((_, status) => Draw(status), callOnSubscribe: true);
    }

    /// <summary>Again, too, if the last answer was another one.</summary>
    public async Task Check()
    {
        int check = ++_check;
        string text = Text;
        _isEntered = false;
        string problem = text == "" ? "" : _validate(text);
        State.Value = text == "" || problem != "" ? Status.None : Status.Loading;
        Say(problem);
        if (State.Value == Status.None)
            return;
        await After.RealSeconds(Pause);
        if (check != _check || !this.Exists())
            return;
        problem = await _ask(text);
        if (check != _check || !this.Exists())
            return;
        State.Value = problem == "" ? Status.Ok : Status.Error;
        Say(problem);
        if (_isEntered && problem == "" && Input.IsFocused)
            ConfirmButton.Click();
    }

    /// <summary>Who is faster than the server needn't press it twice. After a failure it asks again.</summary>
    void OnEntered()
    {
        if (State.Value == Status.Ok)
        {
            ConfirmButton.Click();
            return;
        }
        Input.Edit();
        if (State.Value == Status.Error)
            Check().Forget();
        _isEntered = State.Value == Status.Loading;
    }

    void Say(string problem) => (ErrorText.Text, ErrorText.Color) = (problem, State.Value) switch
    {
        (not "", _) => (problem, Paint.Error),
        (_, Status.Ok) => (MFormat.Localize(PraiseKey), Paint.Mint),
        _ => (Text == "" ? MFormat.Localize(HintKey) : "", Paint.Quiet),
    };

    void Draw(Status status)
    {
        foreach ((Status own, SceneObject shown) in StatusObjects)
            shown.Active = own == status;
        Look.Verdict = status switch { Status.Ok => Good, Status.Error => Bad, _ => null };
        ConfirmButton.SetInteractiable(status == Status.Ok);
    }

    static SceneObject Mark(Sprite picture) => new("mark") { new LayoutSize(MarkSize.X, MarkSize.Y), new Image { Sprite = picture, CatchesPointer = false } };

    internal static Sprite Picture(string name) => Assets.Get<Sprite>("Menus/sign-in#" + name)!;
}
