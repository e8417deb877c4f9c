namespace Mirevale.Ui.Screens.Dialogs;

public class EnterTextScreenData : IContainerData
{
    public string TitleText = "";
    public string DefaultValue = "";
    public string PlaceholderText = "";
    public required TextValidator Validator;   // checks the text after every change
    public TextValidatorArgs ValidationArgs = new();
    public bool CanClose = true;   // whether clicking outside cancels the dialog
    public Action<EnterTextResult>? ResultCallback;

    /// <summary>Checks the text again after the player has confirmed it, e.g. on the server.</summary>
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
