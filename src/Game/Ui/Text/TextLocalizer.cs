namespace Mirevale.Ui.Text;

/// <summary>On a text: knows the key that it shows.</summary>
public abstract class TextLocalizer : Component, IChecked
{
    public string Key = "";

    public IEnumerable<string> Mistakes() => Key == "" || TextCheck.IsText(Key) ? [] : [$"Key '{Key}' has no text."];
}
