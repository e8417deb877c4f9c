namespace Mirevale.Ui.Text;

/// <summary>On a text: knows the key that it shows.</summary>
public abstract class TextLocalizer : Component, IValidatable
{
    public string Key = "";

    public IEnumerable<string> Validate() => Key == "" || LocalizationValidator.IsText(Key) ? [] : [$"Key '{Key}' has no text."];
}
