namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>Asks for a line of text.</summary>
public class EnterTextScreenData : IContainerData
{
    public string TitleText = "";
    public string DefaultValue = "";
    public string PlaceholderText = "";

    /// <summary>Looks at every change.</summary>
    public required TextValidator Validator;
    public TextValidatorArgs ValidationArgs = new();

    /// <summary>By a click beside the dialog, which reports nothing.</summary>
    public bool CanClose = true;
    public Action<EnterTextResult>? ResultCallback;

    /// <summary>Has the last word on a confirmed text.</summary>
    public Func<EnterTextResult, Task<ValidateInputExternalResult>> ValidateFunction =
        static _ => Task.FromResult(new ValidateInputExternalResult { Success = true, Message = "Unknown text validation error" });

    public class EnterTextResult
    {
        public bool Success;
        public string? Value;
    }

    public class ValidateInputExternalResult
    {
        public bool Success;
        public string Message = "";
    }
}
