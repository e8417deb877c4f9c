namespace Mirevale.Ui.Text;

/// <summary>On a text: knows the key that it shows.</summary>
public abstract class TextLocalizer : Component
{
    public string Key = "";
}
