namespace Mirevale.Ui.Text;

/// <summary>The languages that there are texts for.</summary>
public class LocalizationRegistry
{
    public List<string> LanguageCodes = [];
}
