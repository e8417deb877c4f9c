namespace Mirevale.Ui.Text;

/// <summary>Base class for components that show localised text. Reports missing keys.</summary>
public abstract class TextLocalizer : Component, IValidatable
{
    public string Key = "";

    public IEnumerable<string> Validate() => Key == "" || LocalizationValidator.HasKey(Key) ? [] : [$"Key '{Key}' has no text."];
}
