namespace Mirevale.Ui.Text;

/// <summary>Base class for components that localise a text. Reports missing keys.</summary>
public abstract class TextLocalizer : Component, IValidatable
{
    public string Key = "";

    public IEnumerable<string> Validate() => Key == "" || LocalizationValidator.IsText(Key) ? [] : [$"Key '{Key}' has no text."];
}
