using EnterTextResult = Mirevale.Ui.Screens.Dialogs.EnterTextScreenData.EnterTextResult;
using ValidateInputExternalResult = Mirevale.Ui.Screens.Dialogs.EnterTextScreenData.ValidateInputExternalResult;

namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>Asks for a line of text, which can be typed at once and confirmed with Enter.</summary>
public class EnterTextScreen : UIContainer<EnterTextScreenData>
{
    readonly EngineLogger _log = new("EnterTextScreen");

    public MButton ConfirmButton;
    public TextField InputField;
    public UiGroup InputGroup;
    public Label TitleText;
    public Label StatusText;
    public Color ErrorColor;

    public static string TextLocalized => MFormat.Localize("EnterTextScreen.Text");

    /// <summary>The text can't be changed meanwhile.</summary>
    bool IsChecking
    {
        get => !InputGroup.Interactable;
        set
        {
            InputGroup.Interactable = !value;
            Focus();
        }
    }

    public override void Init()
    {
        ConfirmButton.OnClickEvent += () => Confirm().Forget();
        InputField.Changed += Validate;
        InputField.Ended += Validate;
        InputField.Submitted += OnEntered;
        State.OnChanged += (_, _) =>
        {
            Focus();
            InputField.SelectAll();   // a name is rather replaced than mended
        };
    }

    public override bool CanCloseOnBackgroundClickCondition() => Data.CanClose;

    public override void OnShow()
    {
        TitleText.Text = Data.TitleText;
        InputField.Placeholder.Text = Data.PlaceholderText ?? "";
        InputField.SetQuietly(Data.DefaultValue ?? "");
        Validate(InputField.Text);
    }

    public override void OnHide()
    {
    }

    public void SetConfirmInteractable(bool interactable) => ConfirmButton.SetInteractiable(interactable);

    public void SetStatusText(string text, bool isError)
    {
        StatusText.Text = text;
        StatusText.Color = isError ? ErrorColor : Color.White;
    }

    void Focus()
    {
        if (IsShown && !IsChecking)
            InputField.Edit();
        else
            InputField.End();
    }

    void OnEntered()
    {
        if (ConfirmButton.IsInteractable)
            ConfirmButton.Click();
        Focus();
    }

    /// <summary>Who has typed nothing has done nothing wrong.</summary>
    void Validate(string text)
    {
        TextValidatorResult result = Data.Validator.Validate(text, Data.ValidationArgs);
        bool isValid = result.Result == TextValidateResultType.Success;
        SetConfirmInteractable(isValid);
        SetStatusText(text == "" ? "" : MFormat.TextValidationConstraint(result), isError: !isValid);
    }

    /// <summary>One check at a time. Its answer no longer counts once the dialog closes.</summary>
    async Task Confirm()
    {
        if (IsChecking)
            return;
        IsChecking = true;
        var entered = new EnterTextResult { Success = true, Value = InputField.Text };
        ValidateInputExternalResult answer = await Check(entered);
        if (!IsOpen)
            return;
        IsChecking = false;
        if (answer.Success)
        {
            Data.ResultCallback?.Invoke(entered);
            Hide();
            return;
        }
        SetConfirmInteractable(false);
        SetStatusText(answer.Message, isError: true);
    }

    async Task<ValidateInputExternalResult> Check(EnterTextResult entered)
    {
        try
        {
            return await Data.ValidateFunction(entered);
        }
        catch (Exception e)
        {
            _log.Error($"{Path}: {e}");
            return new() { Message = MFormat.UnknownErrorLocalized };
        }
    }

    [Screen(typeof(EnterTextScreenData))]
    static SceneObject Screen()
    {
        var screen = new EnterTextScreen { Layer = 1, HideOnBackgroundClick = true, ErrorColor = Palette.Error };
        screen.InputField = UiKit.TextField();
        screen.InputField.KeepsFocus = true;
        screen.InputField.Object.Add(screen.InputGroup = new());
        return UiKit.Dialog(screen,
            screen.TitleText = UiKit.Title().Wrapped(),
            screen.InputField,
            screen.StatusText = UiKit.Body(),
            screen.ConfirmButton = UiKit.Button("OK", Palette.Sun));
    }
}
