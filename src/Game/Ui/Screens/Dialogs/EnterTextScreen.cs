using EnterTextResult = Mirevale.Ui.Screens.Dialogs.EnterTextScreenData.EnterTextResult;
using ValidateInputExternalResult = Mirevale.Ui.Screens.Dialogs.EnterTextScreenData.ValidateInputExternalResult;

namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>Asks the player to enter a line of text.</summary>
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

    /// <summary>Whether the confirmed text is being checked, e.g. by the server. The player can't edit it in the meantime.</summary>
    bool IsChecking
    {
        get => !InputGroup.Interactable;
        set
        {
            InputGroup.Interactable = !value;
            UpdateFocus();
        }
    }

    public override void Init()
    {
        ConfirmButton.OnClickEvent += () => Confirm().Forget();
        InputField.Changed += Validate;
        InputField.EditingEnded += Validate;
        InputField.Submitted += OnSubmitted;
        State.OnChanged += (_, _) =>
        {
            UpdateFocus();
            InputField.SelectAll();   // players usually replace a name rather than edit it
        };
    }

    public override bool CanCloseOnBackgroundClickCondition() => Data.CanClose;

    public override void OnShow()
    {
        TitleText.Text = Data.TitleText;
        InputField.Placeholder.Text = Data.PlaceholderText ?? "";
        InputField.SetWithoutNotify(Data.DefaultValue ?? "");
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

    void UpdateFocus()
    {
        if (IsShown && !IsChecking)
            InputField.StartEditing();
        else
            InputField.EndEditing();
    }

    void OnSubmitted()
    {
        if (ConfirmButton.IsInteractable)
            ConfirmButton.Click();
        UpdateFocus();
    }

    /// <summary>Validates the text after every change. An empty field doesn't show an error.</summary>
    void Validate(string text)
    {
        TextValidatorResult result = Data.Validator.Validate(text, Data.ValidationArgs);
        bool isValid = result.Result == TextValidateResultType.Success;
        SetConfirmInteractable(isValid);
        SetStatusText(text == "" ? "" : MFormat.TextValidationConstraint(result), isError: !isValid);
    }

    /// <summary>Runs the final check and closes the dialog if the text is accepted. Ignores the result if the player has closed the dialog by then.</summary>
    async Task Confirm()
    {
        if (IsChecking)
            return;
        IsChecking = true;
        var entered = new EnterTextResult { Success = true, Value = InputField.Text };
        ValidateInputExternalResult result = await ValidateConfirmedText(entered);
        if (!IsOpen)
            return;
        IsChecking = false;
        if (result.Success)
        {
            Data.ResultCallback?.Invoke(entered);
            Hide();
            return;
        }
        SetStatusText(result.Message, isError: true);
    }

    async Task<ValidateInputExternalResult> ValidateConfirmedText(EnterTextResult entered)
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
